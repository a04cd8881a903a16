import { z } from 'zod'
import { toTimestamp, releaseDatePending, type InstantValue } from './releaseDate'
import type { AccessState } from './envelope'
import { lazySchema } from './lazySchema'

const DAY_MS = 86_400_000
/** Release days follow the date at UTC+9, whatever the time zone of the device. */
const RELEASE_OFFSET_MS = 9 * 3_600_000
const SEARCH_DAYS = 70

export const RELEASE_CYCLES = Object.freeze(['WEEKLY', 'BIWEEKLY', 'MONTHLY'] as const)

export const releaseScheduleInput = lazySchema(() =>
  z.strictObject({
    on: z.boolean(),
    cycle: z.enum(RELEASE_CYCLES),
    /** 0 is Sunday. */
    weekdays: z.array(z.int().min(0).max(6)).max(7),
    monthDays: z.array(z.int().min(1).max(31)).max(31),
    /** The time of the release, in minutes after midnight at UTC+9. */
    minute: z.int().min(0).max(1439),
    since: z.iso.datetime({ offset: true }),
    completed: z.boolean(),
  }),
)
export type ReleaseSchedule = z.infer<typeof releaseScheduleInput>

/** Thursdays at 21:00 (UTC+9), switched off. */
export const defaultReleaseSchedule = (nowMs: number): ReleaseSchedule => ({
  on: false,
  cycle: 'WEEKLY',
  weekdays: [4],
  monthDays: [],
  minute: 21 * 60,
  since: new Date(nowMs).toISOString(),
  completed: false,
})

export function releaseScheduleReady(
  schedule: ReleaseSchedule | null | undefined,
): schedule is ReleaseSchedule {
  if (!schedule?.on || schedule.completed) return false
  return (schedule.cycle === 'MONTHLY' ? schedule.monthDays : schedule.weekdays).length > 0
}

/** Returns the date at UTC+9 as the number of days since 1 January 1970. */
const releaseDay = (atMs: number) => Math.floor((atMs + RELEASE_OFFSET_MS) / DAY_MS)

/** Weeks begin on Monday. */
const weekNumberOf = (day: number) => Math.floor((day + 3) / 7)

function isReleaseDay(schedule: ReleaseSchedule, day: number): boolean {
  const date = new Date(day * DAY_MS)
  if (schedule.cycle === 'MONTHLY') return schedule.monthDays.includes(date.getUTCDate())
  if (!schedule.weekdays.includes(date.getUTCDay())) return false
  if (schedule.cycle === 'WEEKLY') return true
  const since = toTimestamp(schedule.since)
  return since === null || (weekNumberOf(day) - weekNumberOf(releaseDay(since))) % 2 === 0
}

/** Returns the schedule's first release time after `afterMs`, or null if there is none within ten weeks. */
export function nextReleaseSlot(
  schedule: ReleaseSchedule | null | undefined,
  afterMs: number,
): number | null {
  if (!releaseScheduleReady(schedule)) return null
  const today = releaseDay(afterMs)
  for (let day = today; day <= today + SEARCH_DAYS; day++) {
    const slot = day * DAY_MS - RELEASE_OFFSET_MS + schedule.minute * 60_000
    if (slot > afterMs && isReleaseDay(schedule, day)) return slot
  }
  return null
}

/** What `releaseScheduleState` needs to know about an episode. */
export interface EpisodeRelease {
  number: number
  releaseAt?: InstantValue
  firstPublishedAt?: InstantValue
  accessState?: AccessState
  knownReleased?: boolean
}

export type ReleaseState =
  | { kind: 'DONE' }
  | { kind: 'OFF' }
  | { kind: 'UPCOMING'; number: number; at: number; source: 'EPISODE' | 'SCHEDULE' }
  | { kind: 'LATE'; number: number; missedAt: number }

const OPEN_STATES: readonly AccessState[] = ['FREE', 'LOCKED', 'ENTITLED', 'YOUTUBE']

function isReleased(episode: EpisodeRelease, nowMs: number): boolean {
  const releaseAt = toTimestamp(episode.releaseAt)
  if (releaseAt !== null) return releaseAt <= nowMs && !releaseDatePending(episode.releaseAt)
  if (episode.accessState === 'COMING_SOON') return false
  const publishedAt = toTimestamp(episode.firstPublishedAt)
  if (publishedAt !== null) return publishedAt <= nowMs
  return (
    episode.knownReleased === true ||
    (episode.accessState !== undefined && OPEN_STATES.includes(episode.accessState))
  )
}

/**
 * An episode that is released early still takes its release time in the schedule. Returns the last time that
 * is taken. The next episode gets the first release time after it.
 */
function slotsUsedUntil(
  schedule: ReleaseSchedule,
  releasedEpisodes: readonly EpisodeRelease[],
  nowMs: number,
): number {
  const start = toTimestamp(schedule.since) ?? nowMs
  let usedUntil = start
  releasedEpisodes.forEach((episode, index) => {
    const at = toTimestamp(episode.firstPublishedAt) ?? toTimestamp(episode.releaseAt) ?? 0
    if (at <= start) return
    const slot = index === 0 ? null : nextReleaseSlot(schedule, usedUntil)
    usedUntil = Math.max(usedUntil, at, slot ?? 0)
  })
  return usedUntil
}

export function releaseScheduleState(
  schedule: ReleaseSchedule | null | undefined,
  episodes: readonly EpisodeRelease[],
  nowMs: number,
): ReleaseState {
  if (schedule?.completed) return { kind: 'DONE' }
  if (!releaseScheduleReady(schedule)) return { kind: 'OFF' }

  const numbered = episodes.filter(episode => episode.number > 0).sort((a, b) => a.number - b.number)
  const releasedEpisodes = numbered.filter(episode => isReleased(episode, nowMs))
  const lastNumber = releasedEpisodes.at(-1)?.number ?? 0

  for (const episode of numbered) {
    const at = toTimestamp(episode.releaseAt)
    if (episode.number > lastNumber && at !== null && at > nowMs && !releaseDatePending(episode.releaseAt))
      return { kind: 'UPCOMING', number: episode.number, at, source: 'EPISODE' }
  }

  const number = lastNumber + 1
  const slot = nextReleaseSlot(schedule, slotsUsedUntil(schedule, releasedEpisodes, nowMs))
  if (slot === null) return { kind: 'OFF' }
  return slot > nowMs
    ? { kind: 'UPCOMING', number, at: slot, source: 'SCHEDULE' }
    : { kind: 'LATE', number, missedAt: slot }
}

function calendarDay(atMs: number, timeZone: string | undefined): number {
  const parts = new Intl.DateTimeFormat('en-US', {
    timeZone,
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
  }).formatToParts(atMs)
  const read = (type: 'year' | 'month' | 'day') => Number(parts.find(part => part.type === type)?.value)
  return Date.UTC(read('year'), read('month') - 1, read('day')) / DAY_MS
}

/**
 * Returns how many calendar days `targetMs` is after `referenceMs` in the given time zone. The number is
 * negative if `targetMs` is earlier.
 */
export const calendarDaysUntil = (targetMs: number, referenceMs: number, timeZone?: string): number =>
  Math.round(calendarDay(targetMs, timeZone) - calendarDay(referenceMs, timeZone))
