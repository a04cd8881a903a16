import type { ReactNode } from 'react'
import type { ModalProps as SystemModalProps } from 'react-native'

export interface AppWindowProps {
  /** False hides the window but keeps its content, such as typed text. */
  visible: boolean
  /**
   * False as soon as the closing animation starts. In browsers, taps then reach the page below, except on
   * views with `pointerEvents: 'auto'`, such as the panel.
   */
  open?: boolean
  /** Label for screen readers if the window has no heading. */
  label?: string
  /**
   * True when the window opens without a tap of the viewer. Taps that were meant for the page below are then
   * ignored.
   */
  unprompted?: boolean
  /** Called when the viewer presses the back button, or Escape in a browser. */
  onBack: () => void
  onShow?: () => void
  children?: ReactNode
}

export interface ModalProps
  extends
    Pick<AppWindowProps, 'label' | 'unprompted' | 'children'>,
    Pick<
      SystemModalProps,
      'visible' | 'animationType' | 'transparent' | 'hardwareAccelerated' | 'supportedOrientations'
    > {
  onRequestClose: () => void
  onShow?: () => void
}
