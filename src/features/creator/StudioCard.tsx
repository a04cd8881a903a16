import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { appLine } from '@/design/appStyles'
import { theme } from '@/design/theme'
import { StudioText } from './StudioText'
import { studioStyles, studioColor } from './studioStyles'

interface StudioCardProps {
  children?: ReactNode
  testID?: string
}

/** A bordered box around related parts of a form. */
export const StudioCard = ({ children, testID }: StudioCardProps) => (
  <View testID={testID} style={studioStyles.card}>
    {children}
  </View>
)

interface SectionProps extends StudioCardProps {
  title: string
  titleID?: string
  description?: string
}

export const StudioSection = ({ title, titleID, description, children, testID }: SectionProps) => (
  <StudioCard testID={testID}>
    <View style={studioStyles.sectionHead}>
      <Text accessibilityRole="header" testID={titleID} style={studioStyles.sectionTitle}>
        {title}
      </Text>
      {!!description && <StudioText muted>{description}</StudioText>}
    </View>
    {children}
  </StudioCard>
)

/** One of several items in a card, with a line above it. */
export const StudioCardItem = ({ children }: { children: ReactNode }) => (
  <View style={styles.group}>{children}</View>
)

const styles = StyleSheet.create({
  group: {
    gap: theme.space[12],
    paddingTop: theme.space[14],
    borderTopWidth: appLine.width,
    borderTopColor: studioColor.line,
  },
})
