import { StyleSheet, Text, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useAnswered } from '@/client/load/useAnswered'
import { useVorda } from '@/client/useVorda'
import type { LibraryActivity, LibraryItem } from '@/contract/library'
import type { PurchasedPost } from '@/contract/posts'
import { message } from '@/copy/message'
import { appSpace, appText } from '@/design/appStyles'
import { LibrarySkeleton } from '@/design/skeleton/LibrarySkeleton'
import { Reveal } from '@/design/skeleton/Reveal'
import { web } from '@/design/theme'
import { usePaged, type PagedFeed } from '../../usePaged'
import { PurchasedPosts } from './PurchasedPosts'
import { Purchases } from './Purchases'
import { ContinueShelf, FollowingRow, SavedShelf } from './shelves'
import { Welcome } from './Welcome'

const isEmpty = ({ settled, error, rows, nextOffset }: PagedFeed<unknown>) =>
  settled && !error && rows.length === 0 && nextOffset === null

/** Everything that a signed-in viewer has gathered. */
export function LibraryContent() {
  const { locale, config } = useVorda()
  const { commerce } = publicConfig.features
  const workPosts = config?.workPosts === true
  const section = (name: string) => `/api/me/library-page?section=${name}&locale=${locale}`

  const following = usePaged<LibraryItem>(section('following'))
  const watching = usePaged<LibraryItem>(section('continue'))
  const saved = usePaged<LibraryItem>(section('saved'))
  const purchases = usePaged<LibraryActivity>(commerce ? `/api/beta/library-activity?locale=${locale}` : null)
  const posts = usePaged<PurchasedPost>(workPosts ? '/api/beta/purchased-posts' : null)

  const read = [following, watching, saved, ...(commerce ? [purchases] : []), ...(workPosts ? [posts] : [])]
  const answered = useAnswered(read, locale)
  return (
    <View testID="library" style={styles.page}>
      <Text accessibilityRole="header" style={styles.title}>
        {message(locale, 'library.myCollection')}
      </Text>
      <Reveal ready={answered} skeleton={<LibrarySkeleton />}>
        {read.every(isEmpty) ? (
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
