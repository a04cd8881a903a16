import { PixelRatio, Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appLine, appText, appType } from '@/design/appStyles'
import { ariaState, trueOrUndefined } from '@/design/kit/control'
import { KThumb } from '@/design/kit/KThumb'
import { goTo } from '@/design/navigation/goTo'
import { theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { LabelWithAccessTag } from '@/features/playback/LabelWithAccessTag'
import { isUpcomingAccess } from '@/rules/episodes/accessLabels'
import { contentAdult, contentAgeLocked, contentThumbnail } from '@/rules/episodes/ageLock'
import { clockLabel } from '@/rules/catalog/clockLabel'
import { episodeRowTexts } from '@/rules/catalog/episodeRowTexts'
import { episodePath } from '@/rules/catalog/workPaths'
import type { EpisodeListItem } from '@/rules/catalog/workSections'
import { watchItemLabel } from '@/rules/episodes/watchOrder'

interface EpisodeRowProps {
  item: EpisodeListItem
  /** The age rating of the work. */
  rating: string
  draft: boolean
}

/** An episode or a special in the list of its work. */
export function EpisodeRow({ item, rating, draft }: EpisodeRowProps) {
  const { locale, viewer } = useVorda()
  const titleLines = useTitleLines(2)
  const texts = episodeRowTexts(item, { locale, verified: viewer?.emailVerified === true, draft })
  const isUpcoming = isUpcomingAccess(item.access.state)
  const { durationSeconds, progressSeconds } = item
  const isAgeLocked = !draft && contentAgeLocked(item, rating)
  const isDisabled = isUpcoming || draft
  const adultLabel = contentAdult(item, rating) ? message(locale, 'contentRating.adultLabel') : undefined
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={metaLine([texts.spoken, adultLabel])}
      accessibilityHint={draft ? message(locale, 'postDraft.badge') : undefined}
      {...ariaState({ disabled: isDisabled })}
      disabled={trueOrUndefined(isDisabled)}
      onPress={() => goTo(episodePath(item))}
      style={({ pressed }) => [styles.row, isUpcoming && styles.upcoming, pressed && styles.pressed]}
    >
      <KThumb
        ratio="wide"
        size="s"
        // Creators see the pictures of their own drafts even when viewers must verify their age.
        image={draft ? item.thumbnailUrl : contentThumbnail(item, rating)}
        fallback={isAgeLocked ? '19+' : watchItemLabel(item, locale)}
        ageLabel={adultLabel}
        time={durationSeconds > 0 ? clockLabel(durationSeconds) : undefined}
        progress={progressSeconds > 0 ? progressSeconds / Math.max(1, durationSeconds) : undefined}
        layout={styles.thumb}
      />
      <View style={styles.words}>
        <Text numberOfLines={titleLines} style={styles.title}>
          {texts.title}
        </Text>
        {texts.tagged ? (
          <LabelWithAccessTag label={texts.label} access={item.access} />
        ) : (
          texts.label !== null && <Text style={styles.label}>{texts.label}</Text>
        )}
        {texts.description !== null && (
          <Text
            numberOfLines={1}
            style={[styles.about, { minHeight: ABOUT_LINE * PixelRatio.getFontScale() }]}
          >
            {texts.description}
          </Text>
        )}
        {texts.hint !== null && <Text style={styles.about}>{texts.hint}</Text>}
        {texts.note !== null && <Text style={styles.about}>{texts.note}</Text>}
      </View>
    </Pressable>
  )
}

const THUMB = 160
const PADDING = theme.space[8]

const ABOUT_LINE = appType.caption.lineHeight

/** Approximate height of a row: that of its thumbnail with padding. The text beside it is usually shorter. */
export const EPISODE_ROW_HEIGHT = (THUMB * 9) / 16 + 2 * PADDING + appLine.width

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[16],
    paddingVertical: PADDING,
    borderBottomWidth: appLine.width,
    borderBottomColor: appLine.color,
  },
  upcoming: { opacity: 0.55 },
  pressed: { opacity: 0.7 },
  thumb: { width: THUMB },
  words: { flex: 1, gap: theme.space[2] },
  title: { ...appText.labelMedium, fontWeight: '700', color: web.text1 },
  label: { ...appType.caption, color: web.text3 },
  about: { ...appType.caption, color: web.text3 },
})
