import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appLine, appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState, trueOrUndefined } from '@/design/kit/control'
import { KButton } from '@/design/kit/KButton'
import { KThumb } from '@/design/kit/KThumb'
import { kit, theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { clockLabel } from '@/rules/catalog/clockLabel'
import { contentTerm } from '@/rules/episodes/episodeNames'

interface TrailerFeatureProps {
  title: string
  /** The title of the work. */
  work: string
  seconds: number
  image: string | null
  disabled: boolean
  onPress: () => void
}

/** The large trailer above the episode list. */
export function TrailerFeature({ title, work, seconds, image, disabled, onPress }: TrailerFeatureProps) {
  const { locale } = useVorda()
  const titleLines = useTitleLines(1)
  const watchLabel = message(locale, 'workCreator.watchTrailer')
  return (
    <View style={styles.block}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={watchLabel}
        {...ariaState({ disabled })}
        disabled={trueOrUndefined(disabled)}
        onPress={onPress}
        style={({ pressed }) => pressed && styles.pressed}
      >
        <KThumb
          ratio="wide"
          image={image}
          fallback={title}
          time={seconds > 0 ? clockLabel(seconds) : undefined}
        >
          <View style={styles.centre}>
            <View style={styles.play}>
              <Icon name="play" filled size={26} color={web.text1} />
            </View>
          </View>
        </KThumb>
        <Text numberOfLines={titleLines} style={styles.kind}>
          <Text style={styles.word}>{contentTerm('trailer', locale)}</Text>
          {` · ${work}`}
        </Text>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        {/* The whole block is the button; this only looks like one. */}
        <View aria-hidden style={styles.button}>
          <KButton
            variant="primary"
            accessibilityRole="none"
            accessible={false}
            tabIndex={-1}
            disabled={disabled}
          >
            <Icon name="play" filled size={14} color={kit.primaryFg} />
            {watchLabel}
          </KButton>
        </View>
      </Pressable>
    </View>
  )
}

const PLAY = 60

const styles = StyleSheet.create({
  block: {
    paddingBottom: theme.space[16],
    borderBottomWidth: appLine.width,
    borderBottomColor: appLine.color,
  },
  pressed: { opacity: 0.85 },
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  play: {
    width: PLAY,
    height: PLAY,
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[1],
    borderColor: kit.glassLine,
    backgroundColor: web.scrimHalf,
    alignItems: 'center',
    justifyContent: 'center',
  },
  kind: { ...appText.label, color: web.text3, marginTop: theme.space[12] },
  word: { color: web.text1, fontWeight: '700' },
  title: { ...appText.titleSm, color: web.text1, marginTop: theme.space[2] },
  button: { marginTop: theme.space[12], pointerEvents: 'none' },
})
