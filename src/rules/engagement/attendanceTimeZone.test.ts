import { attendanceTimeZone } from './attendanceTimeZone'

const engine = Intl.DateTimeFormat().resolvedOptions().timeZone

test.each([
  ["is the calendar's", () => 'Asia/Seoul', 'Asia/Seoul'],
  ["is the JavaScript engine's when the calendar has none", () => null, engine],
  [
    "is the JavaScript engine's when the calendar cannot be read",
    () => {
      throw new Error('no calendar')
    },
    engine,
  ],
  ["is null when the calendar's is empty", () => '', null],
  ['is null when the name is too long to send', () => 'Z'.repeat(65), null],
])('the time zone for check-in days %s', (_, read, zone) => expect(attendanceTimeZone(read)).toBe(zone))
