import { FocusScope } from './FocusScope'
import { SystemWindow } from './SystemWindow'
import type { ModalProps } from './types'

/**
 * Use this in place of React Native's `Modal`. It manages the focus, and an `AppWindow` inside it detects
 * that it is in another window.
 */
export const Modal = (props: ModalProps) => (
  <FocusScope open={props.visible !== false}>
    <SystemWindow {...props} />
  </FocusScope>
)
