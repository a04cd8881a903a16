import { View } from 'react-native'
import { FocusScope } from './FocusScope'
import { SystemWindow } from './SystemWindow'
import type { AppWindowProps } from './types'

export { Modal } from './Modal'
export { FocusScope, useInitialFocus } from './FocusScope'

export const AppWindow = ({ shown, open = true, unprompted, onBack, onShown, children }: AppWindowProps) => (
  <FocusScope open={open} hidden={!shown}>
    <SystemWindow transparent unprompted={unprompted} onRequestClose={onBack} onShow={onShown}>
      <View style={{ display: shown ? 'flex' : 'none' }}>{children}</View>
    </SystemWindow>
  </FocusScope>
)
