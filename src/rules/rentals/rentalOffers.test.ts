import { episodeOffer, listedEpisodeOffer, offersForEpisode } from './rentalOffers'

test('finds the available offer for a single episode, and lists the offers that contain the episode first', () => {
  const offer = (id: string, unit: 'EPISODE' | 'WORK_PASS', available: boolean, ...episodeIds: string[]) => ({
    id,
    unit,
    available,
    episodeIds,
  })
  const pass = offer('pass', 'WORK_PASS', true, 'a', 'b')
  const old = offer('old', 'EPISODE', false, 'a')
  const other = offer('other', 'EPISODE', true, 'b')
  const own = offer('own', 'EPISODE', true, 'a')
  expect(episodeOffer([pass, old, other, own], 'a')).toBe(own)
  expect(episodeOffer([pass, old, other], 'a')).toBeNull()
  expect(listedEpisodeOffer([pass, old, other], 'a')).toBe(old)
  expect(offersForEpisode([other, pass, old, own], 'a')).toEqual([pass, old, own, other])
})
