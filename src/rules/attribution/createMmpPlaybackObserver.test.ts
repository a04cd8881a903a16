import { randomUUID } from 'node:crypto'
import { createMmpPlaybackObserver, type PlaybackSample } from './createMmpPlaybackObserver'

type TimedSample = Partial<PlaybackSample> & { at: number }

/** Passes samples to an observer and returns the events that it tracks. */
function watch(looks: readonly TimedSample[], enabled = () => true) {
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

test.each<[string, Omit<TimedSample, 'at'>, TimedSample, number | null]>([
  ['counts playing time', {}, { at: 2 }, 2],
  ['counts playing when the position runs ahead a little', {}, { at: 2, positionSeconds: 2.2 }, 2],
  ['ignores a jump forward', {}, { at: 2, positionSeconds: 2.31 }, null],
  ['counts real time when playing twice as fast', { playbackRate: 2 }, { at: 2, positionSeconds: 4 }, 2],
  ['ignores an impossible speed', { playbackRate: 5 }, { at: 2, positionSeconds: 4 }, null],
  ['ignores a jump back', { positionSeconds: 5 }, { at: 2, positionSeconds: 4 }, null],
  ['ignores samples that are too far apart', {}, { at: 6 }, null],
  ['ignores waiting for data', { buffering: true }, { at: 2 }, null],
  ['ignores playing behind another page', { focused: false }, { at: 2 }, null],
])('the playback observer %s', (_, before, after, active) => {
  const told = watch([{ at: 0, ...before }, after])
  expect(told.map(({ activeSeconds }) => activeSeconds)).toEqual(active === null ? [] : [active])
})

const played = [0, 4, 8].map(at => ({ at }))

test.each<[string, TimedSample[], boolean]>([
  ['that plays to its end', [...played, { at: 10, ended: true, playing: false }], true],
  [
    'that reports its end a moment after stopping',
    [...played, { at: 10, playing: false }, { at: 11, positionSeconds: 10, playing: false, ended: true }],
    true,
  ],
  [
    'that reports its end too late',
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
])('a video %s counts as completed: %s', (_, looks, whole) => {
  const names = watch(looks).map(({ name }) => name)
  expect(names).toEqual(whole ? ['playback_started', 'playback_completed'] : ['playback_started'])
})

test('tracks and remembers nothing while measuring is off', () => {
  let allowed = true
  const looks = [{ at: 0 }, { at: 2 }]
  expect(watch(looks, () => (allowed = !allowed))).toEqual([])
})
