import { View } from 'react-native'
import { Modal } from './Modal'
import type { AppWindowProps } from './types'

export { Modal } from './Modal'
export type { AppWindowProps } from './types'

export const AppWindow = ({ shown, uninvited, onBack, onShown, children }: AppWindowProps) => (
  <Modal visible transparent uninvited={uninvited} onRequestClose={onBack} onShow={onShown}>
    <View style={{ display: shown ? 'flex' : 'none' }}>{children}</View>
  </Modal>
)
