import { use, useState } from 'react'
import { StyleSheet } from 'react-native'
import { Screen, ScreenContainer } from 'react-native-screens'
import { FocusScope } from './FocusScope'
import { InSystemWindowContext, SystemWindow } from './SystemWindow'
import type { AppWindowProps } from './types'

export { Modal } from './Modal'
export { FocusScope, useInitialFocus } from './FocusScope'

const INACTIVE = 0
const ON_TOP = 2

/**
 * A window over the whole app that keeps its content while hidden. Hiding a React Native `Modal` would
 * unmount its content. Detaching the `Screen` around the `Modal` hides the window and keeps the content.
 * While a closing animation runs, the window is still `visible`, but no longer `open`.
 */
export function AppWindow({ visible, open = true, unprompted, onBack, onShow, children }: AppWindowProps) {
  const isInWindow = use(InSystemWindowContext)
  const [hasOpened, setHasOpened] = useState(visible)
  if (visible && !hasOpened) setHasOpened(true)
  if (!hasOpened) return null

  const window = (
    <FocusScope open={open} hidden={!visible}>
      <SystemWindow
        unprompted={unprompted}
        transparent
        animationType="none"
        onRequestClose={onBack}
        onShow={onShow}
      >
        {children}
      </SystemWindow>
    </FocusScope>
  )
  // Windows close by unmounting. `visible` is false only while another page is on top, which also hides the
  // outer window, so the inner one needs no `Screen`.
  if (isInWindow) return window
  return (
    <ScreenContainer style={styles.holder}>
      <Screen activityState={visible ? ON_TOP : INACTIVE}>{window}</Screen>
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({ holder: { position: 'absolute', width: 0, height: 0 } })
