import { View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { KChip } from '@/design/kit/KChip'
import { keywordsByGroup } from '@/rules/catalog/seriesBrowser'
import { keywordLabel } from '@/rules/keywords/keywords'
import { keywordBrowseLabel } from '@/rules/keywords/keywordSlots'
import { KeywordLine } from './KeywordLine'

interface KeywordFilterProps {
  /** The tags of all works in the catalog. */
  tags: readonly string[]
  selected: readonly string[]
  onToggle: (keyword: string) => void
}

/** Chips for filtering works by keyword, with one line for each group of keywords. */
export function KeywordFilter({ tags, selected, onToggle }: KeywordFilterProps) {
  const { locale } = useVorda()
  return (
    <View>
      {keywordsByGroup(tags).map(({ group, keywords }) => (
        <KeywordLine key={group} label={keywordBrowseLabel(group, locale)}>
          {keywords.map(keyword => (
            <KChip key={keyword} pressed={selected.includes(keyword)} onPress={() => onToggle(keyword)}>
              {`#${keywordLabel(keyword, locale)}`}
            </KChip>
          ))}
        </KeywordLine>
      ))}
    </View>
  )
}
