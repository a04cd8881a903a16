import {
  calendarDaysUntil,
  nextReleaseSlot,
  releaseScheduleState,
  type EpisodeRelease,
  type ReleaseSchedule,
} from './releaseSchedule'

const thursdays: ReleaseSchedule = {
  on: true,
  cycle: 'WEEKLY',
  weekdays: [4],
  monthDays: [],
  minute: 1260,
  since: '2025-01-06T00:00:00+09:00',
  completed: false,
}
const everyOtherThursday: ReleaseSchedule = { ...thursdays, cycle: 'BIWEEKLY' }
const lastOfMonth: ReleaseSchedule = { ...thursdays, cycle: 'MONTHLY', monthDays: [31], minute: 0 }

test.each([
  ['is today when it is still a minute away', thursdays, '2025-01-09T11:59:00Z', '2025-01-09T12:00:00.000Z'],
  [
    "is a week later when this week's has just begun",
    thursdays,
    '2025-01-09T12:00:00Z',
    '2025-01-16T12:00:00.000Z',
  ],
  [
    'follows the date at UTC+9, not the date in UTC',
    thursdays,
    '2025-01-08T16:30:00Z',
    '2025-01-09T12:00:00.000Z',
  ],
  [
    'skips every other week of a biweekly schedule',
    everyOtherThursday,
    '2025-01-10T00:00:00Z',
    '2025-01-23T12:00:00.000Z',
  ],
  [
    'also alternates weeks before the start of a biweekly schedule',
    everyOtherThursday,
    '2024-12-20T00:00:00Z',
    '2024-12-26T12:00:00.000Z',
  ],
  ['skips a month that has no 31st', lastOfMonth, '2025-04-01T00:00:00Z', '2025-05-30T15:00:00.000Z'],
  ['is null when no weekday is chosen', { ...thursdays, weekdays: [] }, '2025-01-09T00:00:00Z', null],
])('the next scheduled release %s', (_, schedule, after, expected) => {
  const slot = nextReleaseSlot(schedule, Date.parse(after))
  expect(slot && new Date(slot).toISOString()).toBe(expected)
})

const first: EpisodeRelease = { number: 1, firstPublishedAt: '2025-01-09T12:00:00Z', accessState: 'FREE' }
const second: EpisodeRelease = { number: 2, firstPublishedAt: '2025-01-16T12:00:00Z', accessState: 'LOCKED' }
const dated = (releaseAt: string): EpisodeRelease => ({ number: 3, releaseAt, accessState: 'COMING_SOON' })
const slot = Date.parse('2025-01-23T12:00:00Z')

test.each([
  ['2025-01-20', thursdays, [first, second], { kind: 'UPCOMING', number: 3, at: slot, source: 'SCHEDULE' }],
  ['2025-01-24', thursdays, [second, first], { kind: 'LATE', number: 3, missedAt: slot }],
  [
    '2025-01-20',
    thursdays,
    [first, second, dated('2025-01-25T12:00:00Z')],
    { kind: 'UPCOMING', number: 3, at: Date.parse('2025-01-25T12:00:00Z'), source: 'EPISODE' },
  ],
  [
    '2025-01-20',
    thursdays,
    [first, second, dated('9999-12-31T00:00:00.000Z')],
    { kind: 'UPCOMING', number: 3, at: slot, source: 'SCHEDULE' },
  ],
  [
    '2025-01-20',
    thursdays,
    [first, second, { number: 3, accessState: 'TBD' as const }, { number: 0, accessState: 'FREE' as const }],
    { kind: 'UPCOMING', number: 3, at: slot, source: 'SCHEDULE' },
  ],
  ['2025-01-20', { ...thursdays, on: false, completed: true }, [], { kind: 'DONE' }],
  ['2025-01-20', lastOfMonth, [], { kind: 'UPCOMING', number: 1, source: 'SCHEDULE' }],
  ['2025-01-20', { ...lastOfMonth, monthDays: [] }, [], { kind: 'OFF' }],
])(
  'on %s, the next release has the date of its episode, or else the next time of the schedule (case %#)',
  (day, schedule, episodes, state) => {
    expect(releaseScheduleState(schedule, episodes, Date.parse(day))).toMatchObject(state)
  },
)

test('the days until a release are counted by calendar date in the given time zone', () => {
  const lateEvening = Date.parse('2025-01-09T14:30:00Z')
  const afterMidnight = Date.parse('2025-01-09T15:30:00Z')
  expect(calendarDaysUntil(afterMidnight, lateEvening, 'Asia/Seoul')).toBe(1)
  expect(calendarDaysUntil(lateEvening, afterMidnight, 'Asia/Seoul')).toBe(-1)
  expect(calendarDaysUntil(afterMidnight, lateEvening, 'UTC')).toBe(0)
})
