import { useLocalSearchParams } from 'expo-router'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { appRadius } from '@/design/appStyles'
import { theme, web } from '@/design/theme'

/** True when a link opened the page to show the switches for promotional notifications. */
export const usePromoFocus = () => useLocalSearchParams().focus === 'promo'

interface PromoNotificationSwitchesProps {
  testID: string
  children: ReactNode
}

/**
 * The switches for promotional notifications. They are highlighted when a link opened the page to show them.
 */
export const PromoNotificationSwitches = ({ testID, children }: PromoNotificationSwitchesProps) => {
  const isHighlighted = usePromoFocus()
  return (
    <View testID={testID} style={[styles.group, isHighlighted && styles.marked]}>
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
