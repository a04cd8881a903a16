import type { ReactNode } from 'react'
import { Modal, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { screenCurtain } from '@/shell/frame/screenCurtain'

interface FullscreenWindowProps {
  open: boolean
  onClose: () => void
  children?: ReactNode
}

/** A window of its own above the whole app, turned as the video needs it. */
export function FullscreenWindow({ open, onClose, children }: FullscreenWindowProps) {
  const { width, height } = useWindowDimensions()
  const { top, right, bottom, left } = useSafeAreaInsets()
  /** The camera may be on either side, and the picture stands in the middle. */
  const side = Math.max(top, left, right)
  const space =
    width > height
      ? { paddingHorizontal: side }
      : { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left }
  return (
    <Modal
      visible={open}
      animationType="fade"
      hardwareAccelerated
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={onClose}
      onShow={() => screenCurtain(false)}
    >
      <View style={[styles.window, space]}>{open && children}</View>
    </Modal>
  )
}

const styles = StyleSheet.create({ window: { flex: 1, backgroundColor: '#000' } })
