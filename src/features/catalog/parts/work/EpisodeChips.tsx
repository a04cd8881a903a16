import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message, type PlainMessageKey } from '@/copy/message'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
import { KSegmented } from '@/design/kit/KSegmented'
import { theme, web } from '@/design/theme'
import {
  offeredEpisodeFilters,
  type EpisodeFilterCounts,
  type EpisodeListFilter,
  type ListSort,
} from '@/rules/catalog/episodeListFilter'
import { workWords } from '@/rules/catalog/workWords'
import { phrase } from '@/rules/phrase'

const LABELS: Record<EpisodeListFilter, PlainMessageKey> = {
  all: 'workDetail.all',
  main: 'workDetail.episodes',
  special: 'workDetail.specials',
  post: 'postCopy.posts',
}

interface EpisodeChipsProps {
  chip: EpisodeListFilter
  sort: ListSort
  counts: EpisodeFilterCounts
  onChip: (chip: EpisodeListFilter) => void
  onSort: (sort: ListSort) => void
}

/** Chips that choose what a work's list shows, and a control for its order. */
export function EpisodeChips({ chip, sort, counts, onChip, onSort }: EpisodeChipsProps) {
  const { locale } = useVorda()
  const [newestLabel, oldestLabel] =
    chip === 'main'
      ? [phrase(workWords.latestEpisodeFirst, locale), phrase(workWords.firstEpisodeFirst, locale)]
      : [message(locale, 'postCopy.newestFirst'), message(locale, 'postCopy.publishOrder')]
  return (
    <View style={styles.row}>
      <KChips scroll layout={styles.chips} lineLayout={styles.line}>
        {offeredEpisodeFilters(counts).map(option => (
          <KChip key={option} pressed={option === chip} count={counts[option]} onPress={() => onChip(option)}>
            {message(locale, LABELS[option])}
          </KChip>
        ))}
      </KChips>
      {chip !== 'all' && (
        <KSegmented
          variant="text"
          label={`${newestLabel} · ${oldestLabel}`}
          options={[
            { value: 'desc', label: newestLabel },
            { value: 'asc', label: oldestLabel },
          ]}
          value={sort}
          onChange={onSort}
          layout={styles.sort}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    rowGap: theme.space[8],
    marginHorizontal: -web.gutter,
  },
  /**
   * The chips scroll in one line, so that a chip that appears late doesn't move the list below. On a phone
   * the order control wraps to the next line.
   */
  chips: { flexGrow: 1, flexBasis: 320, maxWidth: '100%' },
  line: { paddingHorizontal: web.gutter },
  sort: { marginLeft: 'auto', marginRight: web.gutter },
})
