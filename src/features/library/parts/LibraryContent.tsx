import { StyleSheet, Text, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSpace, appText } from '@/design/appStyles'
import { LibrarySkeleton } from '@/design/skeleton/LibrarySkeleton'
import { Reveal } from '@/design/skeleton/Reveal'
import { useLoadedAfterContent } from '@/design/skeleton/useLoadedAfterContent'
import { web } from '@/design/theme'
import { PurchasedPosts } from './PurchasedPosts'
import { Purchases } from './Purchases'
import { ContinueShelf, FollowingRow, SavedShelf } from './shelves'
import { isFullyLoaded, isFirstPageLoading, usePaged } from './usePaged'
import { Welcome } from './Welcome'

/** The library of a signed-in viewer: followed channels, begun episodes, saved works and purchases. */
export function LibraryContent() {
  const { locale, config } = useVorda()
  const { commerce } = publicConfig.features
  const workPosts = config?.workPosts === true
  const sectionPath = (name: string) => `/api/me/library-page?section=${name}&locale=${locale}` as const

  const followedChannels = usePaged<'libraryPage'>(sectionPath('following'))
  const begunEpisodes = usePaged<'libraryPage'>(sectionPath('continue'))
  const savedWorks = usePaged<'libraryPage'>(sectionPath('saved'))
  const purchases = usePaged<'libraryActivity'>(
    commerce ? `/api/beta/library-activity?locale=${locale}` : null,
  )
  const posts = usePaged<'purchasedPosts'>(workPosts ? '/api/beta/purchased-posts' : null)

  const lists = [
    followedChannels,
    begunEpisodes,
    savedWorks,
    ...(commerce ? [purchases] : []),
    ...(workPosts ? [posts] : []),
  ]
  const isSettled = useRequestsSettled(lists, locale)
  const isEmpty = lists.every(list => isFullyLoaded(list) && list.rows.length === 0)
  // Posts that load after the other sections are shown last, so that they don't move the purchases.
  const showsPostsLast = useLoadedAfterContent(isSettled ? locale : undefined, isFirstPageLoading(posts))
  const purchasedPosts = workPosts && <PurchasedPosts feed={posts} />
  return (
    <View testID="library" style={styles.page}>
      <Text accessibilityRole="header" style={styles.title}>
        {message(locale, 'library.myCollection')}
      </Text>
      <Reveal ready={isSettled} skeleton={<LibrarySkeleton />}>
        {isEmpty ? (
          <Welcome />
        ) : (
          <View style={styles.sections}>
            <FollowingRow feed={followedChannels} />
            <ContinueShelf feed={begunEpisodes} />
            <SavedShelf feed={savedWorks} />
            {!showsPostsLast && purchasedPosts}
            {commerce && <Purchases feed={purchases} />}
            {showsPostsLast && purchasedPosts}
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
