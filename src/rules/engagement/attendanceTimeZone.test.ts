import { attendanceTimeZone } from './attendanceTimeZone'

const engine = Intl.DateTimeFormat().resolvedOptions().timeZone

test.each([
  ['the one of the calendar', () => 'Asia/Seoul', 'Asia/Seoul'],
  ["the script engine's where the calendar names none", () => null, engine],
  [
    "the script engine's where the calendar cannot be read",
    () => {
      throw new Error('no calendar')
    },
    engine,
  ],
  ['none where the calendar names an empty one', () => '', null],
  ['none where its name is too long to send', () => 'Z'.repeat(65), null],
])('the zone for attendance is %s', (_, read, zone) => expect(attendanceTimeZone(read)).toBe(zone))
