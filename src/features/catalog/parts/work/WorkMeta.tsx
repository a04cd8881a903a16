import { StyleSheet, Text } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { shortDay } from '@/copy/labels'
import type { WorkDetail } from '@/contract/works'
import { appText } from '@/design/appStyles'
import { KAgeMark } from '@/design/kit/KAgeMark'
import { CentredDotSeparatedRow } from '@/design/pieces/CentredDotSeparatedRow'
import { theme, web } from '@/design/theme'
import { isAdultRating } from '@/rules/auth/ageRules'
import { workWords } from '@/rules/catalog/workWords'
import { episodeTotalLabel } from '@/rules/episodes/episodeTitles'
import { phrase } from '@/rules/phrase'
import { ratingLabel } from '@/rules/studio/contentRatings'

interface WorkMetaProps {
  detail: WorkDetail
  /** How many numbered episodes there are. */
  episodes: number
}

/** Age rating, number of episodes and last update of a work. */
export function WorkMeta({ detail: { work, updatedAt }, episodes }: WorkMetaProps) {
  const { locale } = useVorda()
  const rating = ratingLabel(work.rating, locale)
  const isAdult = isAdultRating(work.rating)

  function dateLabel() {
    if (updatedAt) return phrase(workWords.updated, locale, { day: shortDay(updatedAt, locale) })
    // Null means that no date is shown. Only a missing date is replaced by the year.
    return updatedAt === null ? null : String(work.year)
  }
  const facts = [!isAdult && rating, episodes > 0 && episodeTotalLabel(episodes, locale), dateLabel()].filter(
    Boolean,
  )
  return (
    <CentredDotSeparatedRow layout={styles.line}>
      {isAdult && <KAgeMark label={rating} layout={styles.mark} />}
      {facts.map(fact => (
        <Text key={String(fact)} style={styles.text}>
          {fact}
        </Text>
      ))}
    </CentredDotSeparatedRow>
  )
}

const MARK = 22

const styles = StyleSheet.create({
  line: { marginTop: theme.space[10] },
  mark: { width: MARK, height: MARK, marginRight: 0 },
  text: { ...appText.label, color: web.text2 },
})
