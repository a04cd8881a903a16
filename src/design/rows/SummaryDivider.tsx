import { StyleSheet, View } from 'react-native'
import { appLine } from '../appStyles'

export const SummaryDivider = () => <View aria-hidden style={styles.line} />

const styles = StyleSheet.create({ line: { height: appLine.width, backgroundColor: appLine.color } })
