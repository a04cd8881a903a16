import { FocusScope } from './FocusScope'
import { SystemWindow } from './SystemWindow'
import type { ModalProps } from './types'

/** The system's window. Whoever opened it directly would keep sheets from telling where they are. */
export const Modal = (props: ModalProps) => (
  <FocusScope open={props.visible !== false}>
    <SystemWindow {...props} />
  </FocusScope>
)
