import { createContext } from 'react'
import { Modal } from 'react-native'
import { useTapGuard } from '../tapGuard'
import type { ModalProps } from './types'

export const InSystemWindowContext = createContext(false)

/** React Native's `Modal`, which also covers the area behind the system bars. Use it only in this folder. */
export function SystemWindow({ unprompted = false, visible = true, children, ...rest }: ModalProps) {
  useTapGuard(visible, unprompted ? 'unprompted' : 'requested')
  return (
    <Modal {...rest} visible={visible} statusBarTranslucent navigationBarTranslucent>
      <InSystemWindowContext value>{children}</InSystemWindowContext>
    </Modal>
  )
}
