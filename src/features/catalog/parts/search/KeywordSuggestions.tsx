import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard } from '@/contract/catalog'
import { message } from '@/copy/message'
import { appSpace } from '@/design/appStyles'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
import { PagePart } from '@/design/skeleton/PagePart'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { searchKeywords } from '@/rules/catalog/browsingKeywords'
import { genreHref } from '@/rules/catalog/catalogSearchIntent'
import { keywordRows } from '@/rules/catalog/keywordRows'
import { keywordLabel } from '@/rules/keywords/keywords'
import { dismissToHome } from './dismissToHome'
import { SearchHeading } from './SearchHeading'
import { KeywordsSkeleton } from './SuggestionsSkeleton'

interface KeywordSuggestionsProps {
  works: readonly CatalogWorkCard[]
  loading: boolean
}

/**
 * Suggests keywords while the search field is empty: a few fixed ones, then the most frequent ones of the
 * catalog.
 */
export function KeywordSuggestions({ works, loading }: KeywordSuggestionsProps) {
  const { locale } = useVorda()
  const frequentKeywords = keywordRows(works, { minWorks: 1, maxRows: 9 }).map(({ keyword }) => keyword)
  return (
    <View style={styles.block}>
      <SearchHeading>{message(locale, 'searchScreen.findByKeyword')}</SearchHeading>
      <PagePart
        ready={!loading}
        // `SkeletonWhen` shows the skeleton only after a short delay.
        skeleton={
          <SkeletonWhen when>
            <KeywordsSkeleton />
          </SkeletonWhen>
        }
      >
        <KChips>
          {searchKeywords(frequentKeywords).map(keyword => (
            <KChip key={keyword} action onPress={() => dismissToHome(genreHref({ tag: keyword }))}>
              {`#${keywordLabel(keyword, locale)}`}
            </KChip>
          ))}
        </KChips>
      </PagePart>
    </View>
  )
}

const styles = StyleSheet.create({ block: { gap: appSpace.headToCards } })
