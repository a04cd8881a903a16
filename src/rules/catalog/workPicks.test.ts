import { daysUntil, isWithinDay } from './daysUntil'
import {
  autoEditorPick,
  heroWorks,
  homeEditorPick,
  recentEpisodeWorks,
  releasedFirst,
  upcomingWorks,
} from './workPicks'

const NOW = new Date('2026-05-02T12:00:00Z')
const at = (day: string) => ({ at: `2026-05-${day}T12:00:00Z` })

const work = (id: string, latest: string | null, next?: string) => ({
  id,
  slug: `work-${id}`,
  latestEpisode: latest === null ? null : at(latest),
  nextEpisode: next === undefined ? null : at(next),
})
const WORKS = [
  work('coming', null, '09'),
  work('due', null, '02'),
  work('old', '01', '04'),
  work('new', '02'),
  work('same', '02'),
  work('broken', 'xx'),
]
const ids = (works: readonly { id: string }[]) => works.map(({ id }) => id).join(' ')

test("puts works that can't be watched yet at the end of a shelf", () => {
  expect(ids(releasedFirst(WORKS, NOW))).toBe('due old new same broken coming')
})

test('sorts works by the dates of their newest or next episodes', () => {
  expect(ids(recentEpisodeWorks(WORKS))).toBe('new same old broken')
  expect(ids(upcomingWorks(WORKS, NOW))).toBe('old coming')
  expect(autoEditorPick(WORKS)).toBe('work-new')
  expect(autoEditorPick([work('broken', 'xx')])).toBeNull()
  expect([homeEditorPick('', 'other'), homeEditorPick(undefined, 'other')]).toEqual(['', 'other'])
})

test('puts the featured work first and lists it only once', () => {
  const [coming, due, old] = WORKS
  expect(ids(heroWorks(old ?? null, WORKS, 3))).toBe('old coming due')
  expect(
    heroWorks(
      null,
      [coming, due, coming].flatMap(item => item ?? []),
    ),
  ).toHaveLength(2)
})

test('counts the calendar days until a release, not periods of 24 hours', () => {
  const night = new Date(2026, 4, 1, 23, 59)
  expect([daysUntil(new Date(2026, 4, 2, 0, 1), night), daysUntil(new Date(2026, 4, 1), night)]).toEqual([
    1, 0,
  ])
  expect(
    ['2026-05-01T12:00:00Z', '2026-05-01T12:00:01Z', '2027-01-01T00:00:00Z', 'soon'].map(day =>
      isWithinDay(day, NOW),
    ),
  ).toEqual([false, true, true, false])
})
