import { StyleSheet } from 'react-native'
import { theme, web } from '@/design/theme'
import { verificationType } from './verificationType'

export const verificationStyles = StyleSheet.create({
  centred: { alignItems: 'center', gap: theme.space[16] },
  title: { ...verificationType.declarationHeading, color: web.text1, textAlign: 'center' },
  description: { ...verificationType.body, color: web.text2, textAlign: 'center' },
  small: { ...verificationType.footer, color: web.text3, textAlign: 'center' },
  actions: { alignSelf: 'stretch', marginTop: theme.space[8], gap: theme.space[8] },
})
