import { useVorda } from '@/client/useVorda'
import { goTo } from '@/design/navigation/goTo'
import { Button } from '@/design/pieces/Button'
import { signInPath } from '@/rules/auth/signInPath'
import { phrase } from '@/rules/phrase'
import { settings } from '@/settings'
import { supportThreadPath } from '@/rules/support/supportReplies'
import { supportTexts } from '@/rules/support/supportTexts'
import { AccountLinks, Head, Paragraph, SupportSection } from './SupportPieces'

/** The support page for guests. */
export function PublicSupport({ caseId }: { caseId: string | null }) {
  const { locale } = useVorda()
  const text = (name: keyof typeof supportTexts) => phrase(supportTexts[name], locale)
  const { supportEmail: email, supportPhone: phone, operatorName: company } = settings
  const contact = supportTexts[phone ? 'contact' : 'contactByMail']
  const returnPath = caseId === null ? '/support' : supportThreadPath(caseId)
  return (
    <>
      <Head title={text('support')} lead={text('guestLead')} />
      <SupportSection title={text('contactUs')}>
        <Paragraph>{text('signInFirst')}</Paragraph>
        <Paragraph>{phrase(contact, locale, { email, phone, company })}</Paragraph>
        <Button onPress={() => goTo(signInPath(returnPath))}>{text('signIn')}</Button>
      </SupportSection>
      <SupportSection title={text('report')}>
        <Paragraph>{text('reportHow')}</Paragraph>
      </SupportSection>
      <SupportSection title={text('account')}>
        <AccountLinks />
      </SupportSection>
    </>
  )
}
