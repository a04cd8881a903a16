import { createContext } from 'react'
import { Modal } from 'react-native'
import { useTapGuard } from '../tapGuard'
import type { ModalProps } from './types'

/** Whether what is drawn lies in a window of its own already. */
export const InWindow = createContext(false)

/** Only this folder opens it. It goes on under the phone's own bars. */
export function SystemWindow({ unprompted = false, visible = true, children, ...rest }: ModalProps) {
  useTapGuard(visible, unprompted ? 'unprompted' : 'requested')
  return (
    <Modal {...rest} visible={visible} statusBarTranslucent navigationBarTranslucent>
      <InWindow value>{children}</InWindow>
    </Modal>
  )
}
