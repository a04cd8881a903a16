import { scheduledEpisodeCopy } from './scheduledEpisodeCopy'

test('a scheduled episode names its day, hour and time zone', () => {
  expect(scheduledEpisodeCopy('en', '2026-05-01T12:05:00Z').date).toMatch(
    /^(Apr|May) \d+, 2026, \d+:\d5\s[AP]M \S+$/,
  )
})

test.each(['9999-12-31T00:00:00.000Z', 'soon', '', null])('"%s" is no date to announce', releaseAt => {
  expect(scheduledEpisodeCopy('en', releaseAt).date).toBe('Release date to be announced')
})
