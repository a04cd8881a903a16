import { useState, type ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { LiveText } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { StudioText } from '@/features/creator/StudioText'
import { IssueText } from '@/features/creator/IssueText'
import { studioStyles } from '@/features/creator/studioStyles'
import { useStudioText } from '@/features/creator/useStudioText'
import { genreLabel } from '@/rules/catalog/genres'
import {
  chooseGenre,
  keywordRefusalText,
  toggleKeyword,
  toggleStar,
  type KeywordRefusal,
} from '@/rules/keywords/keywordEditing'
import { keywordRuleLabel, keywordSlotLabel } from '@/rules/keywords/keywordSlots'
import {
  FEATURED_KEYWORD_COUNT,
  featuredKeywords,
  KEYWORD_GROUP_ORDER,
  KEYWORD_GROUPS,
  keywordLabel,
  otherKeywords,
  removeHashSigns,
  sameKeyword,
} from '@/rules/keywords/keywords'
import { controlId } from '@/rules/controlId'
import { genreOptions } from '@/rules/studio/workGenres'
import type { IssueMessages } from './formTypes'
import { KeywordChip } from './KeywordChip'
import { KEYWORD_WORDS } from './keywordWords'

interface Selection {
  genres: string[]
  tags: string[]
}

interface KeywordsProps {
  value: Selection
  onChange: (value: Selection) => void
  disabled?: boolean
  issues?: IssueMessages
}

interface RowProps {
  title: string
  rule: string
  issueKey?: string
  error?: string
  children: ReactNode
}

const Row = ({ title, rule, issueKey, error, children }: RowProps) => (
  <View style={styles.row}>
    <View style={styles.rowHead}>
      <Text style={studioStyles.label}>{title}</Text>
      <StudioText muted>{rule}</StudioText>
    </View>
    <View style={styles.chips}>{children}</View>
    <IssueText issueKey={issueKey} message={error} />
  </View>
)

/** Selects the genre and keywords of a work. Starred keywords come first, so cards show them. */
export function Keywords({ value, onChange, disabled = false, issues }: KeywordsProps) {
  const { locale } = useVorda()
  const say = useStudioText(KEYWORD_WORDS)
  const { genres, tags } = value
  // Stars are only saved as the order of the tags, so the first tags start with a star.
  const [stars, setStars] = useState(() => featuredKeywords(tags))
  const [refusal, setRefusal] = useState<KeywordRefusal | null>(null)
  const starred = stars.filter(tag => tags.includes(tag))
  const shownOnCards = featuredKeywords(tags)
  /** In Korean, shows a tag as it was saved. `keywordLabel` would replace an alias by its keyword. */
  const storedLabel = (tag: string) => (locale === 'ko' ? removeHashSigns(tag) : keywordLabel(tag, locale))

  function pickGenre(genre: string) {
    setRefusal(null)
    onChange({ genres: chooseGenre(value, genre), tags })
  }

  function applyEdit(edit: ReturnType<typeof toggleKeyword> | ReturnType<typeof toggleStar>) {
    if (!edit.ok) return setRefusal(edit.refusal)
    setRefusal(null)
    setStars(edit.starred)
    onChange({ genres: 'genres' in edit ? edit.genres : genres, tags: edit.tags })
  }

  const otherTags = otherKeywords(tags)
  return (
    <View testID="work-keywords" style={styles.picker}>
      <View style={styles.head}>
        <Text style={styles.title}>{say('title')}</Text>
        <StudioText muted>{say('about')}</StudioText>
      </View>
      <Text style={[studioStyles.label, styles.group]}>{keywordSlotLabel('settingGroup', locale)}</Text>
      <Row
        title={keywordSlotLabel('genre', locale)}
        rule={keywordRuleLabel('genre', locale)}
        issueKey="metadata.genres"
        error={issues?.['metadata.genres']}
      >
        {genreOptions(genres).map((genre, index) => (
          <KeywordChip
            key={genre}
            testID={`check-${controlId(genre) || index}`}
            label={genreLabel(genre, locale)}
            checked={genres.includes(genre)}
            disabled={disabled}
            onPress={() => pickGenre(genre)}
          />
        ))}
      </Row>
      {KEYWORD_GROUP_ORDER.map(group => (
        <Row key={group} title={keywordSlotLabel(group, locale)} rule={keywordRuleLabel(group, locale)}>
          {KEYWORD_GROUPS[group].map((keyword, index) => (
            <KeywordChip
              key={keyword}
              testID={`keyword-${group}-${index}`}
              label={`#${keywordLabel(keyword, locale)}`}
              checked={tags.some(tag => sameKeyword(tag, keyword))}
              disabled={disabled}
              onPress={() => applyEdit(toggleKeyword(value, starred, keyword))}
            />
          ))}
        </Row>
      ))}
      {otherTags.length > 0 && (
        <Row title={keywordSlotLabel('other', locale)} rule={say('savedBefore')}>
          {otherTags.map((tag, index) => (
            <KeywordChip
              key={tag}
              testID={`keyword-other-${index}`}
              label={`#${storedLabel(tag)}`}
              checked
              disabled={disabled}
              onPress={() => applyEdit(toggleKeyword(value, starred, tag))}
            />
          ))}
        </Row>
      )}
      <Row
        title={say('featured')}
        rule={say('starred', { starred: starred.length, max: FEATURED_KEYWORD_COUNT })}
        issueKey="metadata.tags"
        error={issues?.['metadata.tags']}
      >
        {tags.length === 0 && <StudioText muted>{say('pickFirst')}</StudioText>}
        {tags.map((tag, index) => {
          const hasStar = starred.includes(tag)
          return (
            <KeywordChip
              key={tag}
              testID={`keyword-featured-${index}`}
              label={`${hasStar ? '★' : '☆'} #${storedLabel(tag)}`}
              checked={hasStar}
              automatic={!hasStar && shownOnCards.includes(tag)}
              disabled={disabled}
              onPress={() => applyEdit(toggleStar(tags, starred, tag))}
            />
          )
        })}
      </Row>
      {refusal && (
        <LiveText testID="keyword-refusal" kind="news" style={studioStyles.error}>
          {keywordRefusalText(refusal, locale)}
        </LiveText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  picker: { gap: theme.space[16] },
  head: { gap: theme.space[4] },
  title: { ...appText.titleSm, color: web.text1 },
  group: { color: web.text1 },
  row: { gap: theme.space[8] },
  rowHead: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: theme.space[8] },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
})
