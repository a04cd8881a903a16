import { View } from 'react-native'
import { publicWebUrl } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { goTo } from '@/design/navigation/goTo'
import { Button } from '@/design/pieces/Button'
import { Copy } from '@/design/pieces/Copy'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'
import { links } from '@/platform/links'
import { phrase } from '@/rules/phrase'
import { legalTexts } from '@/rules/support/legalTexts'
import { supportTexts } from '@/rules/support/supportTexts'
import { LinkRow } from '../parts/LinkRow'

const openUrl = (page: string) => void links.open(page).catch(() => {}) // this page still shows the summary

/** A summary of the privacy policy and the terms, with links to the full texts. */
export function LegalScreen() {
  const { locale } = useVorda()
  const policy = publicWebUrl(`/${locale}/legal`)
  const terms = publicWebUrl(`/${locale}/legal/terms`)
  const text = (name: keyof typeof legalTexts) => phrase(legalTexts[name], locale)
  return (
    <Screen testID="legal-screen">
      <View>
        <Title>{text('heading')}</Title>
        <LinkRow
          links={[
            ...(terms ? [{ text: text('terms'), open: () => openUrl(terms) }] : []),
            { text: text('deletion'), open: () => goTo('/account') },
            { text: phrase(supportTexts.support, locale), open: () => goTo('/support') },
          ]}
        />
      </View>
      <Copy>{text('data')}</Copy>
      <Copy>{message(locale, 'legal.termsSummary')}</Copy>
      <Copy>{text('deletionSteps')}</Copy>
      <Copy>{text('community')}</Copy>
      {terms && (
        <Button variant="secondary" testID="legal-full-terms" onPress={() => openUrl(terms)}>
          {text('fullTerms')}
        </Button>
      )}
      {policy && (
        <Button variant="secondary" testID="legal-full-policy" onPress={() => openUrl(policy)}>
          {text('fullPolicy')}
        </Button>
      )}
    </Screen>
  )
}
