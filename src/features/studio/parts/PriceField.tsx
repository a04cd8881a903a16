import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { formatNumber, noBreakHyphens, noBreakWithinParts } from '@/copy/format'
import { appInput, appRadius, appText } from '@/design/appStyles'
import { KInput } from '@/design/kit/KInput'
import { LiveText } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioText } from '@/features/creator/StudioText'
import { studioStyles, studioColor } from '@/features/creator/studioStyles'
import { useStudioText } from '@/features/creator/useStudioText'
import {
  EPISODE_PRICE_MAX,
  EPISODE_PRICE_MIN,
  recommendedEpisodePrice,
  stepEpisodePrice,
  type EpisodePriceProblem,
} from '@/contract/episodePrice'
import { EPISODE_PRICE_WORDS } from './episodePriceWords'

interface PriceFieldProps {
  /** The price as typed. */
  coins: string
  onChange: (coins: string) => void
  problem: EpisodePriceProblem | null
  durationSeconds: number | null
  disabled: boolean
}

function lengthText(durationSeconds: number) {
  const seconds = Math.floor(durationSeconds)
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`
}

/** Edits the price of an episode, and recommends one for its length. */
export function PriceField({ coins, onChange, problem, durationSeconds, disabled }: PriceFieldProps) {
  const { locale } = useVorda()
  const say = useStudioText(EPISODE_PRICE_WORDS)
  const price = Number(coins)
  const recommended = recommendedEpisodePrice(durationSeconds)
  const difference = recommended === null ? 0 : price - recommended
  const limits = {
    min: formatNumber(EPISODE_PRICE_MIN, locale),
    max: formatNumber(EPISODE_PRICE_MAX, locale),
  }
  const changePrice = (steps: number) => onChange(String(stepEpisodePrice(price, steps)))

  return (
    <View style={styles.field}>
      <Text style={studioStyles.label}>{say('price')}</Text>
      <View style={styles.row}>
        <View style={[styles.stepper, problem && styles.wrong]}>
          <StudioButton
            variant="quiet"
            testID="price-less"
            accessibilityLabel={say('less')}
            disabled={disabled}
            onPress={() => changePrice(-1)}
          >
            −
          </StudioButton>
          <KInput
            testID="field-price"
            accessibilityLabel={say('priceInCoins')}
            keyboardType="number-pad"
            maxLength={5}
            value={coins}
            onChangeText={text => onChange(text.replace(/\D/g, ''))}
            disabled={disabled}
            layout={styles.input}
          />
          <StudioButton
            variant="quiet"
            testID="price-more"
            accessibilityLabel={say('more')}
            disabled={disabled}
            onPress={() => changePrice(1)}
          >
            +
          </StudioButton>
        </View>
        <StudioText muted>{say('coins')}</StudioText>
      </View>
      {problem ? (
        <Text style={studioStyles.error}>{say('wrongPrice', limits)}</Text>
      ) : (
        <StudioText muted>{noBreakWithinParts(noBreakHyphens(say('range', limits)))}</StudioText>
      )}
      {recommended === null || durationSeconds === null ? (
        <StudioText muted>{say('noLength')}</StudioText>
      ) : (
        <>
          <View testID="price-recommended" style={styles.recommended}>
            <Text style={styles.recommendedText}>
              {say('recommended', { coins: recommended, length: lengthText(durationSeconds) })}
            </Text>
          </View>
          {price !== recommended && (
            <StudioButton
              variant="quiet"
              testID="price-use-recommended"
              disabled={disabled}
              onPress={() => onChange(String(recommended))}
            >
              {say('takeRecommended')}
            </StudioButton>
          )}
          {!problem && difference !== 0 && (
            <LiveText kind="news" style={styles.difference}>
              {say(difference > 0 ? 'above' : 'below', {
                coins: Math.abs(difference),
              })}
            </LiveText>
          )}
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  field: { gap: theme.space[8] },
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  stepper: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: theme.space[16],
    borderRadius: appRadius.pill,
    borderWidth: appInput.box.borderWidth,
    borderColor: appInput.box.borderColor,
    backgroundColor: appInput.box.backgroundColor,
  },
  wrong: { borderColor: studioColor.error },
  input: { width: 88, borderWidth: 0, backgroundColor: 'transparent', textAlign: 'center' },
  recommended: {
    alignSelf: 'flex-start',
    paddingVertical: theme.space[6],
    paddingHorizontal: theme.space[12],
    borderRadius: appRadius.pill,
    backgroundColor: web.surface3,
  },
  recommendedText: { ...appText.label, color: web.text1 },
  difference: { ...appText.label, color: web.text2 },
})
