import { Opened } from './Opened'
import { SystemWindow } from './SystemWindow'
import type { ModalProps } from './types'

/** The system's window. Whoever opened it directly would keep sheets from telling where they are. */
export const Modal = (props: ModalProps) => (
  <Opened open={props.visible !== false}>
    <SystemWindow {...props} />
  </Opened>
)
