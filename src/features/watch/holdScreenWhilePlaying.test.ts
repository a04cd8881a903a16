import { keepAwakeTags, keepAwake } from '@/platform/keepAwake/fake'
import { createVideoPlayer } from '@/platform/video/fake'
import { holdScreenWhilePlaying } from './holdScreenWhilePlaying'

beforeEach(() => void jest.useFakeTimers())

test('keeps the screen on while any player plays, and for 3 seconds after a pause', () => {
  const player = createVideoPlayer()
  const other = createVideoPlayer()
  player.play()
  const stop = holdScreenWhilePlaying(player, keepAwake, 'player')
  const stopOther = holdScreenWhilePlaying(other, keepAwake, 'other')
  expect([...keepAwakeTags]).toEqual(['player'])
  other.play()

  player.pause()
  jest.advanceTimersByTime(2000)
  player.play()
  jest.advanceTimersByTime(2000)
  expect([...keepAwakeTags]).toEqual(['player', 'other'])
  player.pause()
  jest.advanceTimersByTime(3000)
  expect([...keepAwakeTags]).toEqual(['other'])

  stopOther()
  expect([...keepAwakeTags]).toEqual([])
  player.play()
  stop()
  player.play()
  expect([...keepAwakeTags]).toEqual([])
})
