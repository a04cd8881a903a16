import { StyleSheet, Text, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useReadsSettled } from '@/client/load/useReadsSettled'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSpace, appText } from '@/design/appStyles'
import { LibrarySkeleton } from '@/design/skeleton/LibrarySkeleton'
import { Reveal } from '@/design/skeleton/Reveal'
import { useArrivedLate } from '@/design/skeleton/useArrivedLate'
import { web } from '@/design/theme'
import { PurchasedPosts } from './PurchasedPosts'
import { Purchases } from './Purchases'
import { ContinueShelf, FollowingRow, SavedShelf } from './shelves'
import { isComplete, isInitialLoad, usePaged } from './usePaged'
import { Welcome } from './Welcome'

/** The collection of a signed-in viewer: followed channels, begun episodes, saved works and purchases. */
export function LibraryContent() {
  const { locale, config } = useVorda()
  const { commerce } = publicConfig.features
  const workPosts = config?.workPosts === true
  const section = (name: string) => `/api/me/library-page?section=${name}&locale=${locale}` as const

  const following = usePaged<'libraryPage'>(section('following'))
  const watching = usePaged<'libraryPage'>(section('continue'))
  const saved = usePaged<'libraryPage'>(section('saved'))
  const purchases = usePaged<'libraryActivity'>(
    commerce ? `/api/beta/library-activity?locale=${locale}` : null,
  )
  const posts = usePaged<'purchasedPosts'>(workPosts ? '/api/beta/purchased-posts' : null)

  const read = [following, watching, saved, ...(commerce ? [purchases] : []), ...(workPosts ? [posts] : [])]
  const answered = useReadsSettled(read, locale)
  const nothing = read.every(list => isComplete(list) && list.rows.length === 0)
  const postsLast = useArrivedLate(answered ? locale : undefined, isInitialLoad(posts))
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
