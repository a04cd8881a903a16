import { FocusScope } from './FocusScope'
import { SystemWindow } from './SystemWindow'
import type { ModalProps } from './types'

/**
 * Use this instead of React Native's `Modal`. It also manages the focus, and supports an `AppWindow` inside
 * it.
 */
export const Modal = (props: ModalProps) => (
  <FocusScope open={props.visible !== false}>
    <SystemWindow {...props} />
  </FocusScope>
)
