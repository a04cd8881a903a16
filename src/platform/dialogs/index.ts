import { Alert } from 'react-native'
import { tapGuard } from '../tapGuard'
import type { Dialogs } from './types'

export const dialogs: Dialogs = {
  ask: (title, message, buttons) =>
    new Promise(resolve => {
      tapGuard.contentChanged()
      Alert.alert(
        title,
        message,
        buttons.map(({ label, role }, index) => ({
          text: label,
          style: role,
          onPress: () => resolve(index),
        })),
        { cancelable: true, onDismiss: () => resolve(null) },
      )
    }),
}
