import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { WorkMetadata } from '@/contract/workDrafts'
import { message } from '@/copy/message'
import { appBadge, appLine, appRadius, appSize, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { ariaState, disabledStyle } from '@/design/kit/control'
import { KAgeMark } from '@/design/kit/KAgeMark'
import { theme, web } from '@/design/theme'
import { IssueText } from '@/features/creator/IssueText'
import { StudioText } from '@/features/creator/StudioText'
import { studioStyles } from '@/features/creator/studioStyles'
import { Toggle } from '@/features/creator/Toggle'
import { isAdultRating } from '@/rules/auth/ageRules'
import { CONTENT_RATINGS, ratingLabel, ratingOptions } from '@/rules/studio/contentRatings'
import { useCreatorAdultChoice } from './creatorVerification'
import { CreatorVerificationNotice } from './CreatorVerificationNotice'
import type { RecordUpdater } from './formTypes'

interface CreatorRatingFieldProps {
  value: WorkMetadata
  onChange: RecordUpdater<WorkMetadata>
  disabled?: boolean
  error?: string
  /** The URL of the poster. */
  poster?: string | null
}

/** Sets the minimum age for watching a work. */
export function CreatorRatingField({
  value,
  onChange,
  disabled = false,
  error,
  poster,
}: CreatorRatingFieldProps) {
  const { locale } = useVorda()
  const { selected, select, status, verified } = useCreatorAdultChoice(
    value.rating,
    rating => onChange(metadata => ({ ...metadata, rating })),
    isAdultRating,
  )
  const blurred = value.adultThumbnailBlur === true
  const badgeSize = appSize.badge * useWindowDimensions().fontScale

  const renderChip = (rating: string) => {
    const isSelected = rating === selected
    // The Korean label of this rating ends with "(19)". The chip shows the number in a circle instead.
    const hasAdultMark = locale === 'ko' && rating === '18+'
    return (
      <Pressable
        key={rating}
        testID={`creator-rating-${rating}`}
        accessibilityRole="radio"
        accessibilityLabel={ratingLabel(rating, locale)}
        {...ariaState({ checked: isSelected, disabled })}
        disabled={disabled}
        onPress={() => select(rating)}
        style={[styles.chip, isSelected && styles.chosen, disabled && disabledStyle]}
      >
        <Text style={[styles.label, isSelected && styles.chosenLabel]}>
          {hasAdultMark ? message(locale, 'contentRating.adultLabel') : ratingLabel(rating, locale)}
        </Text>
        {hasAdultMark && (
          <View style={[styles.mark, { width: badgeSize, height: badgeSize }]}>
            <Text style={[styles.markText, isSelected && styles.chosenLabel]}>19</Text>
          </View>
        )}
      </Pressable>
    )
  }

  return (
    <View testID="creator-rating-field" style={styles.field}>
      <View style={styles.head}>
        <Text style={studioStyles.label}>{`${message(locale, 'contentRating.label')} *`}</Text>
        <StudioText muted>{message(locale, 'contentRating.help')}</StudioText>
      </View>
      <View accessibilityRole="radiogroup" style={styles.chips}>
        {ratingOptions(selected).map(renderChip)}
      </View>
      <IssueText issueKey="metadata.rating" message={error} />
      {selected !== '' && !CONTENT_RATINGS.includes(selected) && (
        <StudioText muted>{message(locale, 'creatorVerification.legacyRating')}</StudioText>
      )}
      {isAdultRating(selected) && (
        <>
          <CreatorVerificationNotice status={status} verified={verified}>
            <Toggle
              testID="creator-thumbnail-blur"
              label={message(locale, 'creatorVerification.blurLabel')}
              value={blurred}
              onChange={adultThumbnailBlur => onChange(metadata => ({ ...metadata, adultThumbnailBlur }))}
              disabled={disabled || !verified}
            />
            <StudioText muted>
              {message(locale, verified ? 'creatorVerification.blurHelp' : 'creatorVerification.blurLocked')}
            </StudioText>
          </CreatorVerificationNotice>
          <StudioText muted>{message(locale, 'creatorVerification.releaseHelp')}</StudioText>
          {!!poster && (
            <View style={styles.preview}>
              <StudioText muted>{message(locale, 'creatorVerification.previewTitle')}</StudioText>
              <View style={styles.poster}>
                <Artwork uri={poster} blurRadius={blurred ? 16 : 0} style={styles.picture} />
                <KAgeMark placement="art" label={ratingLabel(selected, locale)} />
              </View>
              <StudioText>{value.title}</StudioText>
            </View>
          )}
        </>
      )}
    </View>
  )
}

const POSTER_WIDTH = 144

const styles = StyleSheet.create({
  field: { gap: theme.space[12] },
  head: { gap: theme.space[4] },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[6],
    minHeight: appSize.target,
    paddingHorizontal: theme.space[16],
    borderRadius: appRadius.pill,
    borderWidth: appLine.width,
    borderColor: web.line,
    backgroundColor: web.surface2,
  },
  chosen: { backgroundColor: web.text1, borderColor: web.text1 },
  label: { ...appText.labelMedium, color: web.text1 },
  chosenLabel: { color: web.canvas },
  mark: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[1],
    borderColor: web.brandText,
  },
  markText: { ...appBadge.text, lineHeight: 12, color: web.text1, includeFontPadding: false },
  preview: { gap: theme.space[8] },
  poster: { width: POSTER_WIDTH, borderRadius: appRadius.card, overflow: 'hidden' },
  picture: { width: POSTER_WIDTH, height: POSTER_WIDTH * 1.5 },
})
