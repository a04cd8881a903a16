import { View } from 'react-native'
import { Opened } from './Opened'
import { SystemWindow } from './SystemWindow'
import type { AppWindowProps } from './types'

export { Modal } from './Modal'
export { Opened, useBeginning } from './Opened'

export const AppWindow = ({ shown, open = true, uninvited, onBack, onShown, children }: AppWindowProps) => (
  <Opened open={open} hidden={!shown}>
    <SystemWindow transparent uninvited={uninvited} onRequestClose={onBack} onShow={onShown}>
      <View style={{ display: shown ? 'flex' : 'none' }}>{children}</View>
    </SystemWindow>
  </Opened>
)
