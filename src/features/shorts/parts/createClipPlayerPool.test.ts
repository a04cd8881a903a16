import { FakeVideoPlayer } from '@/platform/video/fake'
import { createClipPlayerPool, type SavedClipPositions, type PooledClip } from './createClipPlayerPool'

const clip = (id: string): PooledClip => ({
  id,
  sourceKind: 'MUX',
  streamUrl: `/${id}.m3u8`,
})
const clips = ['a', 'b', 'c', 'd', 'e'].map(clip)

function setUp(positions: SavedClipPositions = [null, null, null]) {
  const players = [0, 1, 2].map(() => ({ player: new FakeVideoPlayer(), sources: [] as string[] }))
  const pool = createClipPlayerPool({
    players: players.map(({ player, sources }) => ({
      player,
      async replace({ uri }) {
        sources.push(uri)
        player.become('readyToPlay')
        return true
      },
    })),
    resolve: async ({ streamUrl }) => ({ uri: streamUrl }),
    positions,
  })
  const fail = players.map(
    ({ player }) =>
      () =>
        player.become('error'),
  )
  return { pool, players, fail, settle: () => new Promise(resolve => setTimeout(resolve)) }
}

test('after a swipe, loads only one more clip and plays only the clip on screen', async () => {
  const { pool, players, settle } = setUp()
  pool.show(clips, 1)
  await settle()
  pool.show(clips, 2)
  await settle()
  pool.run(true, false)
  expect(players.map(({ sources }) => sources)).toEqual([['/a.m3u8', '/d.m3u8'], ['/b.m3u8'], ['/c.m3u8']])
  expect(players.map(({ player }) => player.running)).toEqual([false, false, true])
  expect([0, 2].map(pool.get().player)).toEqual([null, players[2]?.player])
})

test('a player error marks the loaded clip as failed, not the clip that the player loads next', async () => {
  const { pool, fail, settle } = setUp()
  pool.show(clips, 0)
  await settle()
  pool.show(clips, 3)
  fail[0]?.()
  expect([0, 3].map(pool.get().failed)).toEqual([true, false])
  await settle()
  expect(pool.get().player(3)).not.toBeNull()
})

test('a new pool resumes a clip at its saved position, and can retry it after a failure', async () => {
  const positions: SavedClipPositions = [null, null, null]
  const first = setUp(positions)
  first.pool.show(clips, 0)
  await first.settle()
  Object.assign(first.players[0]?.player ?? {}, { currentTime: 12.3 })
  first.pool.close()
  const second = setUp(positions)
  second.pool.show(clips, 0)
  await second.settle()
  expect(second.players[0]?.player.currentTime).toBe(12.3)
  expect(positions[0]).toBeNull()
  second.fail[0]?.()
  expect(second.pool.get().player(0)).toBeNull()
  second.pool.get().retry(0)
  await second.settle()
  expect(second.pool.get().player(0)).not.toBeNull()
})
