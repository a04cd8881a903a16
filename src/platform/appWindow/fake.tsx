import { useEffect, useEffectEvent } from 'react'
import { View } from 'react-native'
import { FocusScope } from './FocusScope'
import { SystemWindow } from './SystemWindow'
import type { AppWindowProps } from './types'

export { Modal } from './Modal'
export { FocusScope, useInitialFocus } from './FocusScope'

export function AppWindow({ visible, open = true, unprompted, onBack, onShow, children }: AppWindowProps) {
  const reportShown = useEffectEvent(() => onShow?.())
  // Jest's `Modal` never calls `onShow`.
  useEffect(() => {
    if (visible) reportShown()
  }, [visible])
  return (
    <FocusScope open={open} hidden={!visible}>
      <SystemWindow transparent unprompted={unprompted} onRequestClose={onBack}>
        <View style={{ display: visible ? 'flex' : 'none' }}>{children}</View>
      </SystemWindow>
    </FocusScope>
  )
}
