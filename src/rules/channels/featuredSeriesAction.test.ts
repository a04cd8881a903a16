import type { WorkCard } from '@/contract/workCards'
import type { PublicWorkVideo, WorkDetail } from '@/contract/works'
import { featuredSeriesAction } from './featuredSeriesAction'

type Episode = WorkDetail['episodes'][number]

const work = (episodeCount: number) => ({ slug: 'ferry', rating: '12', episodeCount }) as WorkCard
const episode = (number: number, state: Episode['access']['state'], purchaseAllowed = false) =>
  ({ id: `e${number}`, number, access: { state, purchaseAllowed } }) as Episode
const video = (kind: PublicWorkVideo['kind']) => ({ id: kind, kind }) as PublicWorkVideo

test.each([
  ['plays a free first episode', 3, [episode(1, 'FREE')], null, '/watch/e1'],
  ['opens a first episode that can be bought', 3, [episode(1, 'LOCKED', true)], null, '/watch/e1'],
  ["opens the series when its first episode can't be bought", 3, [episode(1, 'LOCKED')], null, '/work/ferry'],
  [
    'opens the series when it has no first episode',
    3,
    [episode(0, 'FREE'), episode(2, 'FREE')],
    null,
    '/work/ferry',
  ],
  ['opens the series while its episodes are loading', 3, null, null, '/work/ferry'],
  [
    'plays the first short when there are no episodes',
    0,
    [],
    [video('TRAILER'), video('CLIP')],
    '/clips/ferry?clip=CLIP',
  ],
  ['opens the series when there is nothing to play', 0, [], [], '/work/ferry'],
])('the button of a featured series %s', (_, episodeCount, episodes, videos, path) => {
  expect(featuredSeriesAction(work(episodeCount), { episodes, videos }).path).toBe(path)
})
