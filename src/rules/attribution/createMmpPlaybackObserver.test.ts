import { randomUUID } from 'node:crypto'
import { createMmpPlaybackObserver, type PlaybackSample } from './createMmpPlaybackObserver'

type Look = Partial<PlaybackSample> & { at: number }

/** Shows an observer what a player does, second by second, and gives what it told. */
function watch(looks: readonly Look[], enabled = () => true) {
  let clock = 0
  const told: Record<string, unknown>[] = []
  const observer = createMmpPlaybackObserver({
    workId: 'w1',
    contentId: 'e1',
    contentType: 'episode',
    enabled,
    uuid: randomUUID,
    now: () => clock * 1000,
    track: (name, payload) => told.push({ name, ...payload }),
  })
  for (const { at, ...look } of looks) {
    clock = at
    observer.update({
      positionSeconds: at,
      durationSeconds: 10,
      playing: true,
      visible: true,
      buffering: false,
      seeking: false,
      ended: false,
      ...look,
    })
  }
  return told
}

test.each<[string, Omit<Look, 'at'>, Look, number | null]>([
  ['playing', {}, { at: 2 }, 2],
  ['playing, with a position that runs ahead a little', {}, { at: 2, positionSeconds: 2.2 }, 2],
  ['a jump', {}, { at: 2, positionSeconds: 2.31 }, null],
  ['playing twice as fast', { playbackRate: 2 }, { at: 2, positionSeconds: 4 }, 2],
  ['playing impossibly fast', { playbackRate: 5 }, { at: 2, positionSeconds: 4 }, null],
  ['a jump back', { positionSeconds: 5 }, { at: 2, positionSeconds: 4 }, null],
  ['a look that comes too late', {}, { at: 6 }, null],
  ['waiting for data', { buffering: true }, { at: 2 }, null],
  ['playing behind another page', { focused: false }, { at: 2 }, null],
])('%s counts as it should', (_, before, after, active) => {
  const told = watch([{ at: 0, ...before }, after])
  expect(told.map(({ activeSeconds }) => activeSeconds)).toEqual(active === null ? [] : [active])
})

const played = [0, 4, 8].map(at => ({ at }))

test.each<[string, Look[], boolean]>([
  ['that plays to its end', [...played, { at: 10, ended: true, playing: false }], true],
  [
    'that stops at its end and says so a moment later',
    [...played, { at: 10, playing: false }, { at: 11, positionSeconds: 10, playing: false, ended: true }],
    true,
  ],
  [
    'that says so too late',
    [...played, { at: 10, playing: false }, { at: 16, positionSeconds: 10, playing: false, ended: true }],
    false,
  ],
  [
    'whose beginning was skipped',
    [
      { at: 0, positionSeconds: 5 },
      { at: 5, positionSeconds: 10, ended: true },
    ],
    false,
  ],
])('a video %s was watched whole: %s', (_, looks, whole) => {
  const names = watch(looks).map(({ name }) => name)
  expect(names).toEqual(whole ? ['playback_started', 'playback_completed'] : ['playback_started'])
})

test('nothing is told, and nothing remembered, while it may not be', () => {
  let allowed = true
  const looks = [{ at: 0 }, { at: 2 }]
  expect(watch(looks, () => (allowed = !allowed))).toEqual([])
})
