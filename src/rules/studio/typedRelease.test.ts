import { readTypedRelease } from './typedRelease'

test.each([
  ['2026-09-20', '21:00', '2026-09-20T21:00:00+09:00', ''],
  ['2026-09-20', '', '2026-09-20T00:00:00+09:00', ''],
  ['2026-02-31', '21:00', '2026-03-03T21:00:00+09:00', ''],
  ['', '21:00', null, ''],
  ['2026-09-2', '21:00', undefined, 'date'],
  ['0026-09-20', '21:00', undefined, 'date'],
  ['2026-13-20', '9:00', undefined, 'date time'],
  ['2026-09-20', '9:00', undefined, 'time'],
  ['2026-09-20', '24:00', undefined, 'time'],
])('%j at %j gives %j', (date, time, value, wrong) => {
  expect(readTypedRelease({ date, time, zone: 'Asia/Seoul' })).toEqual({
    value,
    dateWrong: wrong.includes('date'),
    timeWrong: wrong.includes('time'),
  })
})
