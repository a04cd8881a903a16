import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { publicConfig } from '@/client/config'
import type { CreatorDetail } from '@/contract/catalog'
import { appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { openCreatorCenterOnWeb } from '@/features/creator/openCreatorCenterOnWeb'

interface SectionProps {
  title: string
  action?: { label: string; onPress: () => void }
  /** True for the section right below the tabs. It has no margin above it. */
  first?: boolean
  children?: ReactNode
}

export function ChannelSection({ title, action, first = false, children }: SectionProps) {
  const titleLines = useTitleLines(1)
  return (
    <View style={[styles.section, !first && styles.apart]}>
      <View style={styles.head}>
        <Text accessibilityRole="header" numberOfLines={titleLines} style={styles.title}>
          {title}
        </Text>
        {action && (
          <KButton size="s" onPress={action.onPress} layout={styles.action}>
            {action.label}
          </KButton>
        )}
      </View>
      {children}
    </View>
  )
}

/** Returns the channel's path in the creator center, or null when the viewer can't edit the channel there. */
export const creatorCenterPath = ({ id, canEdit }: Pick<CreatorDetail, 'id' | 'canEdit'>) =>
  canEdit && publicConfig.features.creatorTools ? `/${id}` : null

export const StudioAction = ({ href, label }: { href: string; label: string }) => (
  <KButton variant="primary" onPress={() => openCreatorCenterOnWeb(href)}>
    {label}
  </KButton>
)

const styles = StyleSheet.create({
  section: { gap: theme.space[14] },
  apart: { marginTop: 36 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: theme.space[12],
  },
  title: { ...appText.title, flexShrink: 1, color: web.text1 },
  action: { flexShrink: 1 },
})
