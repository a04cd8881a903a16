import { clipPlayback, type ClipPlaybackOptions } from './clipPlayback'

function gateAt(start: number, options?: ClipPlaybackOptions) {
  const player = {
    playing: false,
    running: false,
    currentTime: 0,
    play: () => void (player.playing = player.running = true),
    pause: () => void (player.playing = player.running = false),
  }
  const positions: number[] = []
  const wishes: boolean[] = []
  const gate = clipPlayback(player, start, seconds => positions.push(seconds), {
    save: playing => wishes.push(playing),
    ...options,
  })
  return { player, gate, positions, wishes }
}

test('after an interruption, a video continues where it was, not at its start position', () => {
  const { player, gate, positions } = gateAt(40)
  gate.retarget(-1)
  gate.retarget(NaN)
  gate.retarget(42)
  gate.focus(true)
  expect([player.playing, positions]).toEqual([false, []])
  gate.ready()
  expect([player.playing, player.currentTime]).toEqual([true, 42])

  gate.retarget(7)
  player.currentTime = 50
  gate.foreground(false)
  gate.foreground(true)
  expect([player.playing, player.currentTime, positions]).toEqual([true, 50, [50]])
})

test('a video resumes after an interruption only if it was playing before', () => {
  const { player, gate, wishes } = gateAt(0)
  gate.ready()
  gate.focus(true)
  gate.focus(false)
  gate.focus(true)
  expect([player.playing, wishes]).toEqual([true, [true]])

  player.pause()
  gate.focus(false)
  gate.focus(true)
  expect([player.playing, wishes]).toEqual([false, [true, false]])

  gate.focus(false)
  gate.setPlaying(true)
  expect(player.playing).toBe(false)
  gate.focus(true)
  expect(player.playing).toBe(true)
})

test('a player that starts by itself is paused when its screen does not have the focus', () => {
  const { player, gate } = gateAt(0)
  gate.ready()
  player.playing = true
  gate.focus(false)
  expect(player.playing).toBe(false)
})

test('a video that stopped without being paused plays again after an interruption, and is not saved as paused', () => {
  const { player, gate, wishes } = gateAt(0)
  gate.ready()
  gate.focus(true)
  player.playing = false
  gate.enabled(false)
  gate.enabled(true)
  expect(player.playing).toBe(true)

  player.playing = false
  gate.dispose()
  expect(wishes).toEqual([true, true])
})

test('a video that has to wait starts after the wait, unless it was paused in the meantime', () => {
  let held = true
  const { player, gate, positions } = gateAt(10, { allowed: () => !held })
  gate.ready()
  gate.focus(true)
  expect([gate.active(), player.playing]).toEqual([false, false])
  held = false
  gate.holdChanged()
  expect([player.playing, player.currentTime]).toEqual([true, 10])

  held = true
  gate.holdChanged()
  expect([player.playing, positions]).toEqual([false, [10]])
  gate.holdChanged(false)
  held = false
  gate.holdChanged(false)
  expect([gate.active(), player.playing]).toEqual([true, false])
})

test('a disposed player reports its position one last time, and nothing afterwards', () => {
  const { player, gate, positions, wishes } = gateAt(5)
  gate.ready()
  gate.focus(true)
  gate.capturePosition()
  gate.tick()
  gate.dispose()
  gate.dispose()
  gate.setPlaying(true)
  gate.focus(false)
  gate.tick()
  gate.holdChanged(true)
  expect([player.playing, positions, wishes]).toEqual([false, [5, 5, 5], [true, true]])

  const unseen = gateAt(5)
  unseen.gate.dispose()
  expect([unseen.positions, unseen.wishes]).toEqual([[], []])
})
