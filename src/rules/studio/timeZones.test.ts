import { allTimeZones, RELEASE_ZONES, releaseZones, searchTimeZones } from './timeZones'

const JANUARY = Date.UTC(2026, 0, 20)

test.each([
  [' New_York ', 'America/New_York'],
  ['new-york', 'America/New_York'],
  ['asia/seoul', 'Asia/Seoul'],
  ['utc+09', 'Asia/Seoul'],
  ['utc-03:30', 'America/St_Johns'],
])('searching for %j finds %s', (query, zone) => {
  expect(searchTimeZones(query, 12, JANUARY)).toContain(zone)
})

test('a search returns at least one time zone even with the limit 0, but none for a blank text', () => {
  expect(searchTimeZones('utc', 0, JANUARY)).toHaveLength(1)
  expect(searchTimeZones('  ', 12, JANUARY)).toEqual([])
})

test("uses the app's own list on a phone that cannot list its time zones", () => {
  const listed = jest.spyOn(Intl, 'supportedValuesOf').mockImplementation(() => {
    throw new TypeError('undefined is not a function')
  })
  expect(searchTimeZones('sao paulo', 12, JANUARY)).toEqual(['America/Sao_Paulo'])
  expect(searchTimeZones('+08:45', 12, JANUARY)).toEqual(['Australia/Eucla'])
  expect(allTimeZones().length).toBeGreaterThan(400)
  listed.mockRestore()
})

test('offers the given time zones first, each once', () => {
  expect(releaseZones('America/Chicago', 'Asia/Seoul', null, 'Asia/Atlantis', 'Europe/Berlin')).toEqual([
    'Europe/Berlin',
    'America/Chicago',
    ...RELEASE_ZONES,
  ])
})
