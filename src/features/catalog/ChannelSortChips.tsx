import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
import type { ChannelSort } from '@/rules/channels/channelSort'

const SORTS = [
  ['FOLLOWERS', 'channels.sortFollowers'],
  ['NEWEST', 'channels.sortNewest'],
] as const

interface ChannelSortChipsProps {
  sort: ChannelSort
  onSort: (sort: ChannelSort) => void
}

export function ChannelSortChips({ sort, onSort }: ChannelSortChipsProps) {
  const { locale } = useVorda()
  return (
    <KChips accessibilityRole="radiogroup" accessibilityLabel={message(locale, 'channels.sortLabel')}>
      {SORTS.map(([value, labelKey]) => (
        <KChip
          key={value}
          accessibilityRole="radio"
          accessibilityState={{ checked: value === sort }}
          pressed={value === sort}
          onPress={() => onSort(value)}
        >
          {message(locale, labelKey)}
        </KChip>
      ))}
    </KChips>
  )
}
