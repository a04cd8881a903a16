import { StyleSheet, Text, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useAnswered } from '@/client/load/useAnswered'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSpace, appText } from '@/design/appStyles'
import { LibrarySkeleton } from '@/design/skeleton/LibrarySkeleton'
import { Reveal } from '@/design/skeleton/Reveal'
import { web } from '@/design/theme'
import { PurchasedPosts } from './PurchasedPosts'
import { Purchases } from './Purchases'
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
  return (
    <View testID="library" style={styles.page}>
      <Text accessibilityRole="header" style={styles.title}>
        {message(locale, 'library.myCollection')}
      </Text>
      <Reveal ready={answered} skeleton={<LibrarySkeleton />}>
        {read.every(({ complete, rows }) => complete && rows.length === 0) ? (
          <Welcome />
        ) : (
          <View style={styles.sections}>
            <FollowingRow feed={following} />
            <ContinueShelf feed={watching} />
            <SavedShelf feed={saved} />
            {workPosts && <PurchasedPosts feed={posts} />}
            {commerce && <Purchases feed={purchases} />}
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
