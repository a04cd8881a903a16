import { miniBarHeightFor, miniBarSwipeAction, miniCheckpoint, miniResume } from './miniBar'
import { createMiniPlayer } from './miniPlayer'
import { miniPlayerOverTabs, miniPlayerYields } from './miniPlayerPlaces'

const TARGET = {
  episodeId: 'ep1',
  mediaVersionId: 'v1',
  viewerId: 'me',
  workSlug: 'work',
  title: 'Episode 1',
  workTitle: 'Work',
  artwork: null,
  seconds: 12,
  playing: true,
}

function setUp() {
  const player = createMiniPlayer()
  const heard = jest.fn()
  player.subscribe(heard)
  player.open(TARGET)
  return { player, heard }
}

test('expanding the mini player passes its position to the watch page, but only once', () => {
  const { player, heard } = setUp()
  expect(player.expand(40)).toEqual(TARGET)
  expect(player.get()).toBeNull()
  player.close()
  expect(player.takeResume('ep2', 'v1', 'me')).toBeNull()
  expect(player.takeResume('ep1', 'v1', 'me')).toBe(40)
  expect(player.takeResume('ep1', 'v1', 'me')).toBeNull()
  expect(heard).toHaveBeenCalledTimes(2)
})

test.each([
  ['another version of the video', undefined, 'v2', 'me'],
  ['another viewer', undefined, 'v1', null],
  ['a mini player that did not know the version of its video', null, 'v1', 'me'],
])('the watch page does not resume at the position of %s', (_, played, mediaVersionId, viewerId) => {
  const { player } = setUp()
  player.expand(40, played)
  expect(player.takeResume('ep1', mediaVersionId, viewerId)).toBeNull()
  expect(player.takeResume('ep1', played === null ? null : 'v1', 'me')).toBeNull()
})

test('opening another episode in the mini player discards the position of the last one', () => {
  const { player } = setUp()
  player.expand(40)
  player.open({ ...TARGET, seconds: -3 })
  expect(player.takeResume('ep1', 'v1', 'me')).toBeNull()
  expect(player.get()?.seconds).toBe(0)
})

test('closing or expanding the mini player does nothing when it has no episode', () => {
  const player = createMiniPlayer()
  const heard = jest.fn()
  player.subscribe(heard)
  player.close()
  expect(player.expand(5)).toBeNull()
  expect(heard).not.toHaveBeenCalled()
})

test.each([
  ['/', false, true],
  ['/works/one', false, true],
  ['/search', false, false],
  ['/watch/ep1', true, false],
  ['/clips', true, false],
  ['/watchlist', false, false],
])('on %s, the mini player is hidden: %s, and above the tab bar: %s', (path, yields, overTabs) => {
  expect([miniPlayerYields(path), miniPlayerOverTabs(path)]).toEqual([yields, overTabs])
})

test('large text makes the mini player higher, but small text does not make it lower', () => {
  const heightAt = (scale: number) => miniBarHeightFor(scale, 42, 2, 8, 64)
  expect([0.85, 1, 1.3, 2].map(heightAt)).toEqual([64, 64, 73, 102])
})

test('the mini player starts another version of a video at the saved progress, and saves no position beyond the end', () => {
  const grant = { mediaVersionId: 'v1', progressSeconds: 7 }
  expect(miniResume(TARGET, grant, 'me')).toBe(12)
  expect(miniResume(TARGET, { ...grant, mediaVersionId: 'v2' }, 'me')).toBe(7)
  expect(miniCheckpoint(NaN, 100, false)).toBe(0)
  expect(miniCheckpoint(120, 100, false)).toBe(100)
  expect(miniCheckpoint(3, 100, true)).toBe(100)
})

test.each([
  [30, 0, 'stay'],
  [37, 0, 'close'],
  [-37, 0, 'expand'],
  [5, 1000, 'close'],
  [40, -1000, 'close'],
])('a swipe of %s points at %s points per second makes the mini player %s', (moved, speed, wish) => {
  expect(miniBarSwipeAction(moved, speed)).toBe(wish)
})
