import { useState, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { ModalToasts } from '@/design/toast/ToastRegion'
import { Modal } from '@/platform/appWindow'
import { FullscreenSystemBars } from '../../FullscreenSystemBars'

interface FullscreenWindowProps {
  open: boolean
  onShown: () => void
  onClose: () => void
  children?: ReactNode
}

/** A window above the whole app, for a video that fills the screen. */
export function FullscreenWindow({ open, onShown, onClose, children }: FullscreenWindowProps) {
  const { locale } = useVorda()
  const { width, height } = useWindowDimensions()
  const { top, right, bottom, left } = useSafeAreaInsets()
  // True once the window is open. The phone's status and navigation bars are hidden only then, because a
  // window that is still opening would show them again.
  const [shown, setShown] = useState(false)
  if (shown && !open) setShown(false)

  // The same padding on both sides keeps the picture in the middle, whichever side the camera is on.
  const sidePadding = Math.max(top, left, right)
  const padding =
    width > height
      ? { paddingHorizontal: sidePadding }
      : { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left }

  function handleShow() {
    onShown()
    setShown(true)
  }
  return (
    <>
      <FullscreenSystemBars active={shown} onLeave={onClose} />
      <Modal
        label={message(locale, 'playerTransport.fullscreen')}
        visible={open}
        animationType="fade"
        hardwareAccelerated
        supportedOrientations={['portrait', 'landscape']}
        onRequestClose={onClose}
        onShow={handleShow}
      >
        <View style={[styles.window, padding]}>{open && children}</View>
        <ModalToasts shown={open} />
      </Modal>
    </>
  )
}

const styles = StyleSheet.create({ window: { flex: 1, backgroundColor: '#000', pointerEvents: 'auto' } })
