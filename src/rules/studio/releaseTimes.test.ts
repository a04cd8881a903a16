import {
  nextReleaseHourIso,
  releaseIsoOf,
  releaseLabelOf,
  releasePartsOf,
  releaseZoneOf,
} from './releaseTimes'

test.each([
  ['2026-09-20', '21:00', 'Asia/Seoul', '2026-09-20T21:00:00+09:00'],
  ['2026-09-20', '', 'UTC', '2026-09-20T00:00:00Z'],
  ['2026-09-20', '21:00:15', 'Asia/Kolkata', '2026-09-20T21:00:15+05:30'],
  ['2026-01-20', '21:00', 'America/St_Johns', '2026-01-20T21:00:00-03:30'],
  ['2026-02-30', '10:00', 'Asia/Seoul', '2026-03-02T10:00:00+09:00'],
  ['0026-09-20', '10:00', 'UTC', '0026-09-20T10:00:00Z'],
  ['2024-03-10', '02:30', 'America/New_York', '2024-03-10T01:30:00-05:00'],
  ['2024-03-31', '01:30', 'Europe/London', '2024-03-31T02:30:00+01:00'],
  ['2024-11-03', '01:30', 'America/New_York', '2024-11-03T01:30:00-04:00'],
  ['2024-10-27', '01:30', 'Europe/London', '2024-10-27T01:30:00Z'],
  ['9999-12-31', '23:00', 'America/New_York', null],
  ['2026-13-01', '10:00', 'UTC', null],
  ['2026-9-20', '10:00', 'UTC', null],
  ['2026-09-20', '24:00', 'UTC', null],
  ['2026-09-20', '21:60', 'UTC', null],
  ['2026-09-20', '10:00', '', null],
  ['2026-09-20', '10:00', 'Asia/Atlantis', null],
])('the release date "%s", time "%s" and time zone "%s" are stored as %s', (date, time, zone, iso) => {
  expect(releaseIsoOf({ date, time, zone })).toBe(iso)
})

test.each([
  ['2026-01-20T12:00:00Z', 'Asia/Seoul', 'UTC'],
  ['2026-01-20T12:00:00Z', 'Europe/London', 'Europe/London'],
  ['2026-07-20T12:00:00+01:00', 'Asia/Seoul', 'Europe/London'],
  ['2026-01-20T12:00:00+01:00', 'Asia/Seoul', 'Europe/Paris'],
  ['2026-09-20T21:00:00+09:00', 'Asia/Tokyo', 'Asia/Tokyo'],
  ['2026-07-20T12:00:00-05:00', 'Asia/Seoul', 'Asia/Seoul'],
  ['2026-07-20T12:00:00-05:00', 'Asia/Atlantis', 'UTC'],
  [null, 'Asia/Tokyo', 'Asia/Tokyo'],
])('for the release %s and a creator in %s, the editor uses the time zone %s', (iso, preferred, zone) => {
  expect(releaseZoneOf(iso, preferred)).toBe(zone)
})

test('a release is split into its local date and time, which are empty if the release is invalid', () => {
  expect(releasePartsOf('2026-09-20T15:00:30Z', 'Asia/Seoul')).toEqual({
    date: '2026-09-21',
    time: '00:00',
    zone: 'Asia/Seoul',
  })
  const unreadable = { date: '', time: '', zone: 'Asia/Seoul' }
  expect(releasePartsOf('soon', 'Asia/Seoul')).toEqual(unreadable)
  expect(releasePartsOf('9999-12-31T20:00:00Z', 'Asia/Seoul')).toEqual(unreadable)
})

test('shows a release with the UTC offset that applies on its date', () => {
  const iso = '2026-07-20T12:00:00Z'
  expect(releaseLabelOf(iso, 'Europe/London')).toBe('Mon, Jul 20, 2026, 13:00 · Europe/London (UTC+01:00)')
  expect(releaseLabelOf(iso, 'Asia/Atlantis', { short: true })).toBe('Jul 20, 12:00')
  expect(releaseLabelOf('soon', 'UTC')).toBe('soon')
})

test.each([
  ['10:00:00.000', '2026-09-20T11:00:00.000Z'],
  ['10:00:00.001', '2026-09-20T12:00:00.000Z'],
  ['23:30:00.000', '2026-09-21T01:00:00.000Z'],
])('at %s the suggested release time is %s', (time, next) => {
  expect(nextReleaseHourIso(Date.parse(`2026-09-20T${time}Z`))).toBe(next)
})
