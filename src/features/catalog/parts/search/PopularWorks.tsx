import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native'
import { useWords } from '@/client/useWords'
import type { CatalogWorkCard } from '@/contract/catalog'
import { appSize, appText } from '@/design/appStyles'
import { linkProps } from '@/design/navigation/linkProps'
import { theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { cardWords } from '@/rules/catalog/cardWords'
import { SearchHeading } from './SearchHeading'

interface PopularWorksProps {
  heading: string
  works: readonly CatalogWorkCard[]
}

/** A numbered list of suggested works, shown while the search field is empty. */
export function PopularWorks({ heading, works }: PopularWorksProps) {
  const say = useWords(cardWords)
  const titleLines = useTitleLines(1)
  return (
    <View style={styles.block}>
      <SearchHeading>{heading}</SearchHeading>
      {works.map(({ id, slug, title }, index) => (
        <Pressable
          key={id}
          {...linkProps(`/work/${slug}`, Keyboard.dismiss)}
          accessibilityLabel={say('ranked', { rank: index + 1, title })}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <Text style={[styles.rank, index < 3 && styles.top]}>{index + 1}</Text>
          <Text numberOfLines={titleLines} style={styles.title}>
            {title}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { gap: theme.space[2] },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: appSize.target, gap: theme.space[12] },
  pressed: { opacity: 0.6 },
  rank: { ...appText.titleSm, minWidth: theme.space[16], color: web.text3, fontVariant: ['tabular-nums'] },
  top: { color: web.brandText },
  title: { ...appText.body, flex: 1, color: web.text1 },
})
