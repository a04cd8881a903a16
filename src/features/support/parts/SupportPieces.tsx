import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { KCard } from '@/design/kit/KCard'
import { goTo } from '@/design/navigation/goTo'
import { Title } from '@/design/pieces/Title'
import { theme, web } from '@/design/theme'
import { phrase } from '@/rules/phrase'
import { legalTexts } from '@/rules/support/legalTexts'
import { LinkRow } from './LinkRow'

interface SupportHeaderProps {
  eyebrow?: string
  title: string
  lead: string
}

export const Head = ({ eyebrow, title, lead }: SupportHeaderProps) => (
  <View style={styles.head}>
    {eyebrow && <Text style={styles.kicker}>{eyebrow}</Text>}
    <Title>{title}</Title>
    <Paragraph muted>{lead}</Paragraph>
  </View>
)

interface SupportPanelProps {
  kicker: string
  title: string
  children: ReactNode
}

export const Panel = ({ kicker, title, children }: SupportPanelProps) => (
  <KCard outline layout={styles.panel}>
    <View>
      <Text style={styles.kicker}>{kicker}</Text>
      <Heading>{title}</Heading>
    </View>
    {children}
  </KCard>
)

export const SupportSection = ({ title, children }: Omit<SupportPanelProps, 'kicker'>) => (
  <View style={styles.section}>
    <Heading>{title}</Heading>
    {children}
  </View>
)

export const Heading = ({ children }: { children: ReactNode }) => (
  <Text accessibilityRole="header" style={styles.heading}>
    {children}
  </Text>
)

export const Paragraph = ({ muted = false, children }: { muted?: boolean; children: ReactNode }) => (
  <Text style={muted ? styles.muted : styles.text}>{children}</Text>
)

export function AccountLinks() {
  const { locale } = useVorda()
  return (
    <LinkRow
      links={[
        { text: phrase(legalTexts.deletion, locale), open: () => goTo('/legal/account-deletion') },
        { text: phrase(legalTexts.terms, locale), open: () => goTo('/legal/terms') },
        { text: phrase(legalTexts.privacy, locale), open: () => goTo('/legal') },
      ]}
    />
  )
}

const styles = StyleSheet.create({
  head: { gap: theme.space[4] },
  kicker: { ...appText.caption, color: web.text3 },
  panel: { gap: theme.space[16] },
  section: { gap: theme.space[12] },
  heading: { ...appText.title, color: web.text1 },
  text: { ...appText.body, color: web.text1 },
  muted: { ...appText.label, color: web.text2 },
})
