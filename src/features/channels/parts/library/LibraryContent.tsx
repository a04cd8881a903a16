import { StyleSheet, Text, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useAnswered } from '@/client/load/useAnswered'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSpace, appText } from '@/design/appStyles'
import { LibrarySkeleton } from '@/design/skeleton/LibrarySkeleton'
import { Reveal } from '@/design/skeleton/Reveal'
import { useComesLast } from '@/design/skeleton/useComesLast'
import { web } from '@/design/theme'
import { useUnderFinger } from '@/platform/underFinger'
import { PurchasedPosts } from './PurchasedPosts'
import { Purchases } from './Purchases'
import { isAwaited } from './SectionState'
import { ContinueShelf, FollowingRow, SavedShelf } from './shelves'
import { Welcome } from './Welcome'

const pageAt = (start: number) => `offset=${start}&limit=20`

/** Everything that a signed-in viewer has gathered. */
export function LibraryContent() {
  const { locale, config } = useVorda()
  const { commerce } = publicConfig.features
  const workPosts = config?.workPosts === true
  const section = (name: string) => (start: number) =>
    `/api/me/library-page?section=${name}&locale=${locale}&${pageAt(start)}` as const

  const following = usePages<'libraryPage'>(section('following'))
  const watching = usePages<'libraryPage'>(section('continue'))
  const saved = usePages<'libraryPage'>(section('saved'))
  const purchases = usePages<'libraryActivity'>(
    commerce ? start => `/api/beta/library-activity?locale=${locale}&${pageAt(start)}` : null,
  )
  const posts = usePages<'purchasedPosts'>(
    workPosts ? start => `/api/beta/purchased-posts?${pageAt(start)}` : null,
  )

  const read = [following, watching, saved, ...(commerce ? [purchases] : []), ...(workPosts ? [posts] : [])]
  const answered = useAnswered(read, locale)
  const nothing = read.every(({ complete, rows }) => complete && rows.length === 0)
  /** Late it takes the place of the sections by itself. */
  useUnderFinger(answered && nothing, 'uninvited')
  const postsLast = useComesLast(answered ? locale : undefined, isAwaited(posts))
  const bought = workPosts && <PurchasedPosts feed={posts} />
  return (
    <View testID="library" style={styles.page}>
      <Text accessibilityRole="header" style={styles.title}>
        {message(locale, 'library.myCollection')}
      </Text>
      <Reveal ready={answered} skeleton={<LibrarySkeleton />}>
        {nothing ? (
          <Welcome />
        ) : (
          <View style={styles.sections}>
            <FollowingRow feed={following} />
            <ContinueShelf feed={watching} />
            <SavedShelf feed={saved} />
            {!postsLast && bought}
            {commerce && <Purchases feed={purchases} />}
            {postsLast && bought}
          </View>
        )}
      </Reveal>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { gap: appSpace.section, paddingTop: appSpace.block },
  sections: { gap: appSpace.section },
  title: { ...appText.display, color: web.text1, paddingHorizontal: web.gutter },
})
