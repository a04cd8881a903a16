import { scheduledEpisodeCopy } from './scheduledEpisodeCopy'

test('shows the day, time and time zone of a release', () => {
  expect(scheduledEpisodeCopy('en', '2026-05-01T12:05:00Z').date).toMatch(
    /^(Apr|May) \d+, 2026, \d+:\d5\s[AP]M \S+$/,
  )
})

test.each(['9999-12-31T00:00:00.000Z', 'soon', '', null])(
  'the release date "%s" is shown as still to be announced',
  releaseAt => {
    expect(scheduledEpisodeCopy('en', releaseAt).date).toBe('Release date to be announced')
  },
)
