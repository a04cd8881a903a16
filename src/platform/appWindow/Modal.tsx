import { createContext } from 'react'
import { Modal as SystemModal, type ModalProps as SystemModalProps } from 'react-native'
import { useUnderFinger } from '../underFinger'

/** Whether what is drawn lies in a window of its own already. */
export const InWindow = createContext(false)

interface ModalProps extends SystemModalProps {
  /** It came up by itself, and takes no tap that was on its way to the page. */
  uninvited?: boolean
}

/** The system's window. Whoever opened it directly would keep sheets from telling where they are. */
export function Modal({ uninvited = false, children, ...rest }: ModalProps) {
  useUnderFinger(rest.visible !== false, uninvited ? 'uninvited' : 'asked')
  return (
    <SystemModal {...rest}>
      <InWindow value>{children}</InWindow>
    </SystemModal>
  )
}
