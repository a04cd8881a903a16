import { RELEASE_DATE_PENDING_AT, releaseDatePending, soonestUpcomingReleaseAt } from './releaseDate'

test.each([
  [RELEASE_DATE_PENDING_AT, true],
  [new Date('9999-01-01T00:00:00.000Z'), true],
  ['9998-12-31T23:59:59.999Z', false],
  ['soon', false],
  ['', false],
  [null, false],
])('the release date %s counts as not announced yet: %s', (value, pending) => {
  expect(releaseDatePending(value)).toBe(pending)
})

test('the next release date is the earliest announced one, in the format in which the service sent it', () => {
  const coming = (releaseAt: string | null) => ({ state: 'COMING_SOON' as const, releaseAt })
  expect(
    soonestUpcomingReleaseAt([
      coming(null),
      coming('soon'),
      coming(RELEASE_DATE_PENDING_AT),
      coming('2030-02-01T00:00:00Z'),
      coming('2030-01-01T09:00:00+09:00'),
      { state: 'FREE', releaseAt: '2020-01-01T00:00:00Z' },
    ]),
  ).toBe('2030-01-01T09:00:00+09:00')
  expect(soonestUpcomingReleaseAt([coming(RELEASE_DATE_PENDING_AT)])).toBeNull()
})
