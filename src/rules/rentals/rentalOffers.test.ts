import { episodeOffer, listedEpisodeOffer, offersForEpisode } from './rentalOffers'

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

test('finds the available offer for a single episode', () => {
  expect(episodeOffer([pass, old, other, own], 'a')).toBe(own)
  expect(episodeOffer([pass, old, other], 'a')).toBeNull()
})

test('finds the offer for a single episode that is not available now, so that the app can say why', () => {
  expect(listedEpisodeOffer([pass, other, old], 'a')).toBe(old)
})

test('lists the offers that contain the episode first', () => {
  expect(offersForEpisode([other, pass, old, own], 'a')).toEqual([pass, old, own, other])
})
