import { clockLabel } from './clockLabel'

test.each([
  [0, '0:00'],
  [59.9, '0:59'],
  [61, '1:01'],
  [3599, '59:59'],
  [3600, '1:00:00'],
  [36_061, '10:01:01'],
  [360_000, '100:00:00'],
  [-5, '0:00'],
  [NaN, '0:00'],
  [Infinity, '0:00'],
])('%s seconds are shown as %s', (seconds, label) => {
  expect(clockLabel(seconds)).toBe(label)
})
