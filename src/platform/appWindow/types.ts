import type { ReactNode } from 'react'
import type { ModalProps as SystemModalProps } from 'react-native'

export interface AppWindowProps {
  /** False puts the window away together with everything that was written in it. */
  shown: boolean
  /**
   * False while it moves out of sight for good. In browsers the page can be tapped again from then on, but for where a
   * panel still is, which has `pointerEvents: 'auto'`.
   */
  open?: boolean
  /** What it is called if it has no heading. */
  label?: string
  /** It came up by itself, and takes no tap that was on its way to the page. */
  unprompted?: boolean
  /** The back button, or Escape in a browser. */
  onBack: () => void
  onShown?: () => void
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
