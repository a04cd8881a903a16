import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { pick } from '@/copy/inline'
import { message, type PlainMessageKey } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Wordmark } from '@/design/brand/Wordmark'
import { Icon } from '@/design/icons/Icon'
import { goTo } from '@/design/navigation/goTo'
import { theme, web } from '@/design/theme'
import { onlyInBrowsers } from '@/platform/webOnly'
import { COPYRIGHT_NOTICE, OPERATOR_CONTACT, OPERATOR_IDENTITY } from '@/rules/support/operator'
import { LanguageAccordion } from './LanguageAccordion'
import { openCreatorTerms } from './openCreatorTerms'
import { openPrivacy } from './openPrivacy'
import { openTerms } from './openTerms'
import { openWebsite } from './parts/openWebsite'

interface FooterLink {
  key: string
  text: PlainMessageKey
  open: () => void
  look?: 'strong' | 'small'
}

const LINKS: readonly FooterLink[] = [
  { key: 'about', text: 'footer.about', open: () => openWebsite('/about') },
  { key: 'creators', text: 'creatorsLanding.footerLink', open: () => openWebsite('/creators') },
  { key: 'help', text: 'footer.helpCenter', open: () => openWebsite('/docs/') },
  { key: 'support', text: 'footer.support', open: () => goTo('/support') },
  { key: 'privacy', text: 'footer.privacy', open: openPrivacy, look: 'strong' },
  { key: 'terms', text: 'footer.terms', open: openTerms },
]
const CREATOR_TERMS: FooterLink = {
  key: 'creator-terms',
  text: 'footer.creatorTerms',
  open: openCreatorTerms,
  look: 'small',
}

/** The footer of the home page. */
export function AppFooter() {
  const { locale } = useVorda()
  const renderLink = (entry: FooterLink) => (
    <Pressable
      key={entry.key}
      testID={`footer-${entry.key}`}
      accessibilityRole="link"
      onPress={entry.open}
      style={styles.link}
    >
      <Text style={[styles.text, entry.look && styles[entry.look]]}>{message(locale, entry.text)}</Text>
    </Pressable>
  )
  return (
    <View testID="app-footer" style={styles.footer}>
      <View accessible accessibilityRole="image" accessibilityLabel="VORDA" style={styles.mark}>
        <Wordmark width={70} />
      </View>
      <View>
        <View
          accessibilityRole="menu"
          // In browsers, a menu must not contain links.
          {...onlyInBrowsers({ role: 'navigation' })}
          accessibilityLabel={message(locale, 'footer.navigation')}
          style={styles.links}
        >
          {LINKS.map(renderLink)}
        </View>
        <View style={styles.links}>{renderLink(CREATOR_TERMS)}</View>
      </View>
      <LanguageAccordion inline testID="footer-language" />
      <OperatorDetails />
    </View>
  )
}

function OperatorDetails() {
  const { locale } = useVorda()
  const [open, setOpen] = useState(false)
  return (
    <View style={styles.operator}>
      <View style={styles.bottom}>
        <Text style={styles.small}>{COPYRIGHT_NOTICE}</Text>
        <Pressable
          testID="footer-company"
          accessibilityRole="button"
          aria-expanded={open}
          onPress={() => setOpen(!open)}
          style={styles.expander}
        >
          <Text style={styles.small}>{message(locale, 'footer.companyDetails')}</Text>
          <View style={open ? styles.up : styles.down}>
            <Icon name="chevron" size={14} color={web.text3} />
          </View>
        </Pressable>
      </View>
      {open && (
        <View testID="footer-operator" style={styles.details}>
          <Text style={styles.small}>{pick(locale, OPERATOR_IDENTITY)}</Text>
          <Text style={styles.small}>{pick(locale, OPERATOR_CONTACT)}</Text>
        </View>
      )}
    </View>
  )
}

const row = { flexDirection: 'row', alignItems: 'center' } as const

const styles = StyleSheet.create({
  footer: { gap: theme.space[12], marginTop: theme.space[40], paddingHorizontal: web.gutter },
  mark: { alignSelf: 'flex-start' },
  links: { ...row, flexWrap: 'wrap', columnGap: theme.space[20] },
  link: { minHeight: 44, justifyContent: 'center' },
  text: { ...appText.label, color: web.text2 },
  strong: { color: web.text1, fontWeight: '700' },
  operator: { borderTopWidth: theme.borderWidth[1], borderTopColor: web.line },
  bottom: { ...row, flexWrap: 'wrap', justifyContent: 'space-between', columnGap: theme.space[12] },
  expander: { ...row, minHeight: 48, gap: theme.space[4] },
  small: { ...appText.caption, color: web.text3 },
  details: { gap: theme.space[6], paddingBottom: theme.space[8] },
  up: { transform: [{ rotate: '-90deg' }] },
  down: { transform: [{ rotate: '90deg' }] },
})
