import { say } from '@/copy/inline'
import { minimumPack, packBadges, packEpisodes } from './coinPacks'

const packs = [
  { id: 'large', coins: 3000 },
  { id: 'usual', coins: 1470, bonusCoins: 30 },
  { id: 'small', coins: 500 },
]

test.each([
  [0, 'usual', null],
  [500, 'usual', 'small'],
  [1500, 'usual', null],
  [1501, 'large', null],
  [9000, 'large', null],
])(
  'for %s missing coins the pack "%s" is recommended and "%s" is enough',
  (need, recommendedId, minimumId) => {
    expect(packBadges(packs, need)).toEqual({ recommendedId, minimumId })
  },
)

test('recommends no pack to a viewer who has enough coins if there is no pack of 1470 coins', () => {
  expect(packBadges([{ id: 'small', coins: 500 }], 0)).toEqual({ recommendedId: null, minimumId: null })
  expect(minimumPack([], 10)).toBeNull()
})

test('shows how many episodes can be rented with the coins of a pack', () => {
  const t = say.bind(null, 'pt')
  expect([packEpisodes(59, t, 30), packEpisodes(60_000, t, 30)]).toEqual(['1 episódio', '2.000 episódios'])
  expect([packEpisodes(60, t, 0), packEpisodes(60, t, null)]).toEqual([null, null])
})
