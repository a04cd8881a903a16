import type { ReactNode } from 'react'
import { Keyboard as System } from 'react-native'
import {
  KeyboardEvents,
  KeyboardProvider as Provider,
  useGenericKeyboardHandler,
  type NativeEvent,
} from 'react-native-keyboard-controller'
import { makeMutable } from 'react-native-reanimated'
import type { Keyboard, KeyboardState } from './types'

/** Current height of the keyboard in points, updated in each frame on the animation thread. */
export const keyboardHeight = makeMutable(0)
export const keyboardState = makeMutable<KeyboardState>('closed')

let isOpen = false
KeyboardEvents.addListener('keyboardWillShow', () => (isOpen = true))
KeyboardEvents.addListener('keyboardWillHide', () => (isOpen = false))
// When a dialog opens, Android closes the keyboard without a `keyboardWillHide` event.
KeyboardEvents.addListener('keyboardDidHide', () => (isOpen = false))

export const keyboard: Keyboard = {
  isOpen: () => isOpen,
  dismiss: () => System.dismiss(),
  onSettled(listener) {
    const listeners = [
      KeyboardEvents.addListener('keyboardDidShow', event => listener(event.height)),
      KeyboardEvents.addListener('keyboardDidHide', () => listener(0)),
    ]
    return () => listeners.forEach(subscription => subscription.remove())
  },
}

/** Must wrap the whole app, inside `GestureHandlerRootView`. */
export const KeyboardProvider = ({ children }: { children?: ReactNode }) => (
  <Provider preload={false}>
    <KeyboardTracker />
    {children}
  </Provider>
)

function updateHeight(event: NativeEvent) {
  'worklet'
  keyboardHeight.set(event.height)
}

function KeyboardTracker() {
  useGenericKeyboardHandler(
    {
      onStart: event => {
        'worklet'
        // `onStart` gets the values that the keyboard will have at the end of its movement.
        keyboardState.set(event.progress > 0 ? 'opening' : 'closing')
      },
      onMove: updateHeight,
      onInteractive: updateHeight,
      onEnd: event => {
        'worklet'
        keyboardHeight.set(event.height)
        keyboardState.set(event.height > 0 ? 'open' : 'closed')
      },
    },
    [],
  )
  return null
}
