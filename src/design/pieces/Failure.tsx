import { StyleSheet, type TextProps } from 'react-native'
import { appText } from '../appStyles'
import { web } from '../theme'
import { LiveText } from './LiveText'

/** Says beside a control why what it should do has failed. */
export const Failure = ({ style, ...rest }: TextProps) => (
  <LiveText {...rest} style={[styles.failure, style]} />
)

const styles = StyleSheet.create({ failure: { ...appText.label, color: web.brandText } })
