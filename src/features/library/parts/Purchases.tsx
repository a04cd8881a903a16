import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { LibraryActivity } from '@/contract/library'
import { formatDate, metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appLine, appSize, appText } from '@/design/appStyles'
import { linkProps } from '@/design/navigation/linkProps'
import { Reveal } from '@/design/skeleton/Reveal'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { ShelfHead } from '@/features/catalog/ShelfHead'
import { libraryWords, PURCHASE_STATUS } from '@/rules/library/libraryWords'
import { purchaseAccessTexts, purchaseRowContent } from '@/rules/library/purchaseRowContent'
import { phrase } from '@/rules/phrase'
import { LibraryEmpty, SectionState } from './SectionState'
import type { PagedList } from './usePaged'

/** The viewer's payments for works: episodes, passes and Thanks. */
export function Purchases({ feed }: { feed: PagedList<LibraryActivity> }) {
  const { locale } = useVorda()
  return (
    <View>
      <ShelfHead title={message(locale, 'library.purchasedEpisodes')} />
      <Reveal ready={feed.rows.length > 0}>
        <View style={styles.rows}>
          {feed.rows.map(row => (
            <Row key={row.id} row={row} />
          ))}
        </View>
      </Reveal>
      <SectionState
        feed={feed}
        moreLabel={phrase(libraryWords.morePurchases, locale)}
        empty={
          <LibraryEmpty icon="plus" title={phrase(libraryWords.noPurchases, locale)}>
            {phrase(libraryWords.noPurchasesHint, locale)}
          </LibraryEmpty>
        }
      />
    </View>
  )
}

function Row({ row }: { row: LibraryActivity }) {
  const { locale } = useVorda()
  const isLargeText = useLargeText()
  const { eyebrow, title, opensEpisodes, note, amount, href, details } = purchaseRowContent(row, locale)
  // Keeps the date on one line.
  const day = formatDate(row.createdAt, locale).replaceAll(' ', '\u00a0')
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        {!!eyebrow && <Text style={styles.eyebrow}>{eyebrow}</Text>}
        <Text numberOfLines={2} style={styles.work}>
          {row.workTitle}
        </Text>
        {opensEpisodes ? (
          <PurchaseAccess row={row} />
        ) : (
          <Text numberOfLines={2} style={styles.line}>
            {title}
          </Text>
        )}
        {!!note && <Text style={styles.small}>{note}</Text>}
      </View>
      <View style={styles.end}>
        <Text numberOfLines={isLargeText ? 2 : 1} style={[styles.amount, styles.right]}>
          {amount}
        </Text>
        <Text style={[styles.small, styles.right]}>
          {metaLine([phrase(PURCHASE_STATUS[row.status], locale), day])}
        </Text>
        <Pressable
          {...linkProps(href)}
          accessibilityLabel={metaLine([row.workTitle, details])}
          style={styles.details}
        >
          <Text style={[styles.link, styles.right]}>{details}</Text>
        </Pressable>
      </View>
    </View>
  )
}

function PurchaseAccess({ row }: { row: LibraryActivity }) {
  const { viewer, locale } = useVorda()
  const order = useRead<'purchaseOrder'>(viewer && `/api/beta/purchases/${encodeURIComponent(row.id)}`)
  const [accessLine, ...rest] = purchaseAccessTexts(row, order.data, locale)
  return (
    <>
      <Text numberOfLines={2} style={styles.line}>
        {accessLine}
      </Text>
      {rest.map(line => (
        <Text key={line} style={styles.small}>
          {line}
        </Text>
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  rows: { paddingHorizontal: web.gutter },
  row: {
    flexDirection: 'row',
    gap: theme.space[16],
    paddingVertical: theme.space[14],
    borderBottomWidth: appLine.width,
    borderBottomColor: appLine.color,
  },
  words: { flex: 1, gap: theme.space[4] },
  end: { maxWidth: '45%', alignItems: 'flex-end', gap: theme.space[4] },
  eyebrow: { ...appText.captionBold, color: web.brandText },
  work: { ...appText.titleSm, color: web.text1 },
  line: { ...appText.label, color: web.text2 },
  small: { ...appText.caption, color: web.text3 },
  right: { textAlign: 'right' },
  amount: { ...appText.titleSm, color: web.text1 },
  details: { minHeight: appSize.target, justifyContent: 'center' },
  link: { ...appText.label, color: web.text2, textDecorationLine: 'underline' },
})
