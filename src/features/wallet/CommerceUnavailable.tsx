import { useWords } from '@/client/useWords'
import { Copy } from '@/design/pieces/Copy'
import { LinkButton } from '@/design/pieces/LinkButton'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'

/** Replaces every page that sells something, in a build without purchases. */
export function CommerceUnavailable({ testID }: { testID: string }) {
  const say = useWords(WALLET_TEXTS)
  return (
    <Screen testID={testID}>
      <Title>{say('freeStories')}</Title>
      <Copy>{say('noCommerce')}</Copy>
      <LinkButton href="/">{say('exploreFree')}</LinkButton>
      <LinkButton href="/support">{say('needHelp')}</LinkButton>
    </Screen>
  )
}
