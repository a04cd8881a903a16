import { StyleSheet, View } from 'react-native'
import { useWords } from '@/client/useWords'
import type { CoinPack } from '@/contract/commerce'
import { theme } from '@/design/theme'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { CoinPackOption } from '../CoinPackOption'

export interface BadgedPackIds {
  recommendedPackId: string | null
  /** The smallest pack that covers the missing coins. */
  minimumPackId: string | null
}

export interface OrdinaryPackListProps extends BadgedPackIds {
  packs: readonly CoinPack[]
  testIDPrefix: string
  price: (pack: CoinPack) => string | null
  disabled: boolean
  /** Id of the pack that is being bought. */
  busyId: string | null
  inSheet?: boolean
  onPick: (pack: CoinPack) => void
}

/** Lists the coin packs that are sold without the starter offer's bonus. */
export function OrdinaryPackList({
  packs,
  testIDPrefix,
  price,
  disabled,
  busyId,
  inSheet,
  recommendedPackId,
  minimumPackId,
  onPick,
}: OrdinaryPackListProps) {
  const say = useWords(WALLET_TEXTS)
  const noteFor = ({ id }: CoinPack) => {
    if (id === recommendedPackId) return say('plenty')
    return id === minimumPackId ? say('justEnough') : null
  }
  return (
    <View style={styles.group}>
      {[...packs]
        .sort((a, b) => a.coins - b.coins)
        .map(pack => (
          <CoinPackOption
            key={pack.id}
            testID={testIDPrefix + pack.code}
            coins={pack.coins}
            bonus={pack.bonusCoins}
            price={price(pack)}
            recommended={pack.id === recommendedPackId}
            note={noteFor(pack)}
            disabled={disabled || !price(pack)}
            busy={pack.id === busyId}
            inSheet={inSheet}
            onPress={() => onPick(pack)}
          />
        ))}
    </View>
  )
}

const styles = StyleSheet.create({ group: { gap: theme.space[10] } })
