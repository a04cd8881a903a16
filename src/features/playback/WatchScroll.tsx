import type { ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFootCover } from '@/design/screen/footCover'
import { theme, web } from '@/design/theme'

/** Kept free below the last piece, over the system's own bar. */
const FLOOR = 40

interface WatchScrollProps {
  /** It lies under a player. */
  under?: boolean
  children?: ReactNode
}

/** Holds the page of a video where nothing around it scrolls. */
export function WatchScroll({ under = false, children }: WatchScrollProps) {
  const { bottom } = useSafeAreaInsets()
  const covered = useFootCover()
  return (
    <ScrollView
      style={styles.list}
      contentContainerStyle={[
        styles.content,
        under && styles.under,
        { paddingBottom: Math.max(bottom, covered) + FLOOR },
      ]}
    >
      {children}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: web.canvas },
  content: { flexGrow: 1, gap: theme.space[16] },
  under: { paddingTop: theme.space[16] },
})
