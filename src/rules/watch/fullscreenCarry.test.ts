import { carryFullscreen, takeFullscreenCarry } from './fullscreenCarry'

test('the player after a fullscreen one also opens in fullscreen, but only within 15 seconds', () => {
  expect(takeFullscreenCarry(0)).toBe(false)
  carryFullscreen(true, 1000)
  expect([takeFullscreenCarry(15_999), takeFullscreenCarry(15_999)]).toEqual([true, false])
  carryFullscreen(true, 1000)
  expect(takeFullscreenCarry(16_000)).toBe(false)
  carryFullscreen(true, 1000)
  carryFullscreen(false, 1001)
  expect(takeFullscreenCarry(1002)).toBe(false)
})
