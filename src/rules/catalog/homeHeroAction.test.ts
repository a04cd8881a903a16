import { homeHeroAction, homePlaybackTarget, homeResumeEpisodes } from './homeHeroAction'

test('the button of a featured work continues with the episode that was watched last, or starts with the first one', () => {
  const watched = [
    { work: { id: 'a' }, episodeId: 'a7' },
    { work: { id: 'a' }, episodeId: 'a2' },
  ]
  const resume = homeResumeEpisodes(watched)
  expect(homeHeroAction({ id: 'a', episodeCount: 9 }, resume)).toEqual({ kind: 'resume', episodeId: 'a7' })
  expect(homeHeroAction({ id: 'b', episodeCount: 9 }, resume)).toEqual({ kind: 'first' })
  expect(homeHeroAction({ id: 'b', episodeCount: 0 })).toEqual({ kind: 'work' })
})

test('a featured work starts with episode 1, or opens its own page if there is no episode 1', () => {
  const work = { slug: 'a b' }
  const trailer = { id: 't', number: 0 }
  expect(homePlaybackTarget({ work, episodes: [trailer, { id: 'e/1', number: 1 }] })).toBe('/watch/e%2F1')
  expect(homePlaybackTarget({ work, episodes: [trailer] })).toBe('/work/a%20b')
})
