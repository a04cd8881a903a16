import { StyleSheet, Text } from 'react-native'
import { appText } from '@/design/appStyles'
import { web } from '@/design/theme'

export const SearchHeading = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" style={styles.heading}>
    {children}
  </Text>
)

const styles = StyleSheet.create({ heading: { ...appText.titleSm, color: web.text1 } })
