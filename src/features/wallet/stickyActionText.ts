import { StyleSheet } from 'react-native'
import { appText } from '@/design/appStyles'
import { web } from '@/design/theme'

/** For the line next to a pay button: `alert` for what went wrong, `note` for everything else. */
export const stickyActionText = StyleSheet.create({
  note: { ...appText.label, color: web.text2, textAlign: 'center' },
  alert: { ...appText.label, color: web.brandText, fontWeight: '700', textAlign: 'center' },
})
