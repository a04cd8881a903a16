import { createOrientation, LANDSCAPE, UNLOCKED } from '@/platform/orientation/fake'
import { holdFullscreenOrientation } from './holdFullscreenOrientation'

const PORTRAIT = 1

test('fullscreen turns the screen, and however quickly it is left, the former lock comes back', async () => {
  const screen = createOrientation(PORTRAIT)
  const chain = { current: Promise.resolve() }
  /** The phone takes a while to turn. */
  const turning = () => new Promise(resolve => setImmediate(resolve))
  const turn = () => turning().then(screen.lockToLandscape)

  const leave = holdFullscreenOrientation(screen, chain, turn)
  await chain.current
  expect(screen.lock).toBe(LANDSCAPE)
  leave()
  for (let again = 0; again < 3; again++) {
    const leaveAgain = holdFullscreenOrientation(screen, chain, turn)
    if (again) await turning()
    leaveAgain()
  }
  await chain.current
  await turning()
  expect(screen.lock).toBe(PORTRAIT)

  const leavePortrait = holdFullscreenOrientation(screen, chain)
  await chain.current
  expect(screen.lock).toBe(UNLOCKED)
  leavePortrait()
  await chain.current
  expect(screen.lock).toBe(PORTRAIT)
})
