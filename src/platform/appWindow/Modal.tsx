import { createContext } from 'react'
import { Modal as SystemModal, type ModalProps } from 'react-native'

/** Whether what is drawn lies in a window of its own already. */
export const InWindow = createContext(false)

/** The system's window. Whoever opened it directly would keep sheets from telling where they are. */
export const Modal = ({ children, ...rest }: ModalProps) => (
  <SystemModal {...rest}>
    <InWindow value>{children}</InWindow>
  </SystemModal>
)
