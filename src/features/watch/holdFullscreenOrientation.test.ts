import { createOrientation, LANDSCAPE, UNLOCKED } from '@/platform/orientation/fake'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { holdFullscreenOrientation } from './holdFullscreenOrientation'

const PORTRAIT = 1

test('rotates the screen for fullscreen, and restores the previous orientation lock afterwards', async () => {
  const screen = createOrientation(PORTRAIT)
  const inTurn = createTaskQueue()
  const settled = () => inTurn(async () => {})
  /** The phone takes a while to rotate. */
  const turning = () => new Promise(resolve => setImmediate(resolve))
  const turn = () => turning().then(screen.lockToLandscape)

  const leave = holdFullscreenOrientation(screen, inTurn, turn)
  await settled()
  expect(screen.lock).toBe(LANDSCAPE)
  leave()
  for (let again = 0; again < 3; again++) {
    const leaveAgain = holdFullscreenOrientation(screen, inTurn, turn)
    if (again) await turning()
    leaveAgain()
  }
  await settled()
  await turning()
  expect(screen.lock).toBe(PORTRAIT)

  const leavePortrait = holdFullscreenOrientation(screen, inTurn)
  await settled()
  expect(screen.lock).toBe(UNLOCKED)
  leavePortrait()
  await settled()
  expect(screen.lock).toBe(PORTRAIT)
})
