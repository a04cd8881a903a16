import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { DoneMark } from '@/design/pieces/DoneMark'
import { LiveRegion } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { coinsAddedLabel } from '@/rules/wallet/coinLabels'
import { starterBonusLine } from '@/rules/wallet/starterPacks'
import type { AddedCoins } from './createRentalController'

/** Says how many coins were just added. Shown while the viewer still has to press "Rent". */
export function AddedCoinsLine({ credit: { coins, bonusCoins = 0, offer = null } }: { credit: AddedCoins }) {
  const { t, locale } = useVorda()
  const addedText = coinsAddedLabel(coins, locale)
  const bonusText = bonusCoins > 0 ? starterBonusLine(t, locale, bonusCoins, offer) : ''
  return (
    <LiveRegion testID="sheet-credited" words={`${addedText} ${bonusText}`.trim()} style={styles.line}>
      <DoneMark small />
      <View style={styles.words}>
        <Text style={styles.title}>{addedText}</Text>
        {!!bonusText && (
          <Text testID="sheet-credited-bonus" style={styles.bonus}>
            {bonusText}
          </Text>
        )}
      </View>
    </LiveRegion>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space[10] },
  words: { flex: 1 },
  title: { ...appText.titleSm, color: web.text1 },
  bonus: { ...appText.captionBold, color: web.brandText },
})
