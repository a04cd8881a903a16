import { useLocalSearchParams } from 'expo-router'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { appRadius } from '@/design/appStyles'
import { theme, web } from '@/design/theme'

interface PromoGroupProps {
  testID: string
  children: ReactNode
}

/** The switches of promotional news, marked where the page was opened to end them. */
export const PromoGroup = ({ testID, children }: PromoGroupProps) => {
  const isWanted = useLocalSearchParams().focus === 'promo'
  return (
    <View testID={testID} style={[styles.group, isWanted && styles.marked]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  group: { gap: theme.space[4] },
  marked: {
    padding: theme.space[12],
    borderRadius: appRadius.card,
    borderWidth: theme.borderWidth[1],
    borderColor: web.brandLine,
  },
})
