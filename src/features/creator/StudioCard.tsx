import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { appLine, appSpace, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { StudioCopy } from './StudioCopy'

interface CardProps {
  children?: ReactNode
  testID?: string
}

/** A bordered surface around what belongs together in a form. */
export const StudioCard = ({ children, testID }: CardProps) => (
  <View testID={testID} style={styles.card}>
    {children}
  </View>
)

interface SectionProps extends CardProps {
  title: string
  titleID?: string
  description?: string
}

/** A card with a heading. */
export const StudioSection = ({ title, titleID, description, children, testID }: SectionProps) => (
  <StudioCard testID={testID}>
    <View style={styles.head}>
      <Text accessibilityRole="header" testID={titleID} style={styles.title}>
        {title}
      </Text>
      {!!description && <StudioCopy muted>{description}</StudioCopy>}
    </View>
    {children}
  </StudioCard>
)

/** One of several things in a card, apart from what stands above it. */
export const StudioGroup = ({ children }: { children: ReactNode }) => (
  <View style={styles.group}>{children}</View>
)

const styles = StyleSheet.create({
  card: {
    gap: theme.space[14],
    padding: theme.space[16],
    borderRadius: 14,
    borderWidth: appLine.width,
    borderColor: appLine.color,
    backgroundColor: web.surface1,
  },
  group: {
    gap: theme.space[12],
    paddingTop: theme.space[14],
    borderTopWidth: appLine.width,
    borderTopColor: appLine.color,
  },
  head: { gap: appSpace.tight },
  title: { ...appText.title, color: web.text1 },
})
