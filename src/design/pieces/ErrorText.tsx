import { StyleSheet, type TextProps } from 'react-native'
import { appText } from '../appStyles'
import { web } from '../theme'
import { LiveText } from './LiveText'

/** An error message beside a control, announced when it appears. */
export const ErrorText = ({ style, ...rest }: TextProps) => (
  <LiveText {...rest} style={[styles.failure, style]} />
)

const styles = StyleSheet.create({ failure: { ...appText.label, color: web.brandText } })
