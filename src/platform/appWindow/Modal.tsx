import { FocusScope } from './FocusScope'
import { SystemWindow } from './SystemWindow'
import type { ModalProps } from './types'

/** Replaces React Native's `Modal`, which doesn't tell the sheets inside that they are in a window. */
export const Modal = (props: ModalProps) => (
  <FocusScope open={props.visible !== false}>
    <SystemWindow {...props} />
  </FocusScope>
)
