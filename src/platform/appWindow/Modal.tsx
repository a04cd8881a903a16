import { FocusScope } from './FocusScope'
import { SystemWindow } from './SystemWindow'
import type { ModalProps } from './types'

/** Use this in place of React Native's `Modal`, so that sheets inside know that they are in a window. */
export const Modal = (props: ModalProps) => (
  <FocusScope open={props.visible !== false}>
    <SystemWindow {...props} />
  </FocusScope>
)
