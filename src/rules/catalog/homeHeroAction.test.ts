import { homeHeroAction, homePlaybackTarget, homeResumeEpisodes } from './homeHeroAction'

test('the button of a featured work continues the episode watched last, or plays the first episode', () => {
  const watched = [
    { work: { id: 'a' }, episodeId: 'a7' },
    { work: { id: 'a' }, episodeId: 'a2' },
  ]
  const resume = homeResumeEpisodes(watched)
  expect(homeHeroAction({ id: 'a', episodeCount: 9 }, resume)).toEqual({ kind: 'resume', episodeId: 'a7' })
  expect(homeHeroAction({ id: 'b', episodeCount: 9 }, resume)).toEqual({ kind: 'first' })
  expect(homeHeroAction({ id: 'b', episodeCount: 0 })).toEqual({ kind: 'work' })
})

test("plays the first episode, or opens the work's page when there is none", () => {
  const work = { slug: 'a b' }
  const trailer = { id: 't', number: 0 }
  expect(homePlaybackTarget({ work, episodes: [trailer, { id: 'e/1', number: 1 }] })).toBe('/watch/e%2F1')
  expect(homePlaybackTarget({ work, episodes: [trailer] })).toBe('/work/a%20b')
})
