import { StyleSheet, Text } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { joinSentences } from '@/copy/joinSentences'
import { linkProps } from '@/design/navigation/linkProps'
import { Copy } from '@/design/pieces/Copy'
import { web } from '@/design/theme'
import { rentalDisclosure, type RentalTerms } from '@/rules/rentals/rentalPeriod'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { InfoLine } from './InfoLine'

interface RentalDisclosureProps {
  /** Null shows the terms of an ordinary rental. */
  offer: RentalTerms
  /** True when this text is an item in a list of small print. */
  folded?: boolean
}

/** Explains what the viewer gets for the coins, and for how long. */
export function RentalDisclosure({ offer, folded = false }: RentalDisclosureProps) {
  const { locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const { terms, license } = rentalDisclosure(offer, locale)
  // The empty sentence adds a space before the link, except in Chinese and Japanese.
  const licenseBeforeLink = joinSentences(license, '')
  const link = (
    <Text
      testID="rental-legal-link"
      {...linkProps('/legal')}
      style={folded ? styles.underlined : styles.bold}
    >
      {say('legalNotice')}
    </Text>
  )
  if (folded) {
    return (
      <>
        <InfoLine>{terms}</InfoLine>
        <InfoLine>
          {licenseBeforeLink}
          {link}
        </InfoLine>
      </>
    )
  }
  return (
    <>
      <Copy muted>{terms}</Copy>
      <Copy muted>
        {licenseBeforeLink}
        {link}
      </Copy>
    </>
  )
}

const styles = StyleSheet.create({
  bold: { color: web.text1, fontWeight: '700' },
  underlined: { color: web.text2, textDecorationLine: 'underline' },
})
