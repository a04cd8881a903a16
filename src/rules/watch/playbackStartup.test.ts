import { beginPlaybackStartup, readPlaybackStartups, type StartupStep } from './playbackStartup'

/** Marks the given steps, 10 ms apart. */
function start(...marks: StartupStep[]) {
  let now = 0
  const startup = beginPlaybackStartup(() => now)
  for (const name of marks) {
    now += 10
    startup.mark(name)
  }
  return startup
}

test('records the start of a video only if it completed every step up to the first frame', () => {
  start('request', 'grant', 'ready', 'source', 'grant', 'frame', 'ready', 'frame')
  start('request', 'source', 'ready', 'frame')
  const canceled = start('request', 'grant', 'source', 'ready')
  canceled.cancel()
  canceled.mark('frame')
  expect(readPlaybackStartups()).toEqual([{ request: 10, grant: 20, source: 40, frame: 60, ready: 70 }])
})

test('keeps the times of the latest 40 video starts', () => {
  for (let count = 0; count < 41; count += 1) start('request', 'grant', 'source', 'ready', 'frame')
  const starts = readPlaybackStartups()
  expect(starts).toHaveLength(40)
  expect(starts[0]?.ready).toBe(40)
})
