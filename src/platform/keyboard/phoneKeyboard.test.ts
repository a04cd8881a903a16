import { render } from '@testing-library/react-native'
import { createElement } from 'react'
import { DeviceEventEmitter } from 'react-native'
import type { KeyboardHandler, NativeEvent } from 'react-native-keyboard-controller'
import { keyboard, keyboardHeight, KeyboardProvider, keyboardState } from './index'

const mockTracker = { handler: {} as KeyboardHandler }

jest.mock('react-native-keyboard-controller', () => ({
  KeyboardEvents: {
    addListener: (name: string, listener: () => void) =>
      jest
        .requireActual<typeof import('react-native')>('react-native')
        .DeviceEventEmitter.addListener(`KeyboardController::${name}`, listener),
  },
  KeyboardProvider: ({ children }: { children: unknown }) => children,
  useGenericKeyboardHandler: (handler: KeyboardHandler) => void (mockTracker.handler = handler),
}))

const emit = (name: string, height: number) =>
  DeviceEventEmitter.emit(`KeyboardController::${name}`, { height })

test('reports the height of the open keyboard, and 0 when it has closed', () => {
  const heights: number[] = []
  const unsubscribe = keyboard.onSettled(height => heights.push(height))
  emit('keyboardWillShow', 300)
  expect(keyboard.isOpen()).toBe(true)
  emit('keyboardDidShow', 300)
  emit('keyboardWillHide', 0)
  expect(keyboard.isOpen()).toBe(false)
  emit('keyboardDidHide', 0)
  unsubscribe()
  emit('keyboardDidShow', 300)
  expect(heights).toEqual([300, 0])
})

test('a dialog closes the keyboard without `keyboardWillHide`', () => {
  emit('keyboardWillShow', 300)
  emit('keyboardDidHide', 0)
  expect(keyboard.isOpen()).toBe(false)
})

test('follows the height of the moving keyboard', () => {
  render(createElement(KeyboardProvider))
  const move = (phase: keyof KeyboardHandler, height: number) => {
    mockTracker.handler[phase]?.({ height, progress: height / 300 } as NativeEvent)
    return [keyboardState.get(), keyboardHeight.get()]
  }
  // `onStart` gets the height at the end of the movement.
  expect(move('onStart', 300)).toEqual(['opening', 0])
  expect(move('onMove', 150)).toEqual(['opening', 150])
  expect(move('onEnd', 300)).toEqual(['open', 300])
  expect(move('onStart', 0)).toEqual(['closing', 300])
  expect(move('onEnd', 0)).toEqual(['closed', 0])
})
