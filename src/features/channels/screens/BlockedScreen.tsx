import { useRef, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { usePages, type PagesResult } from '@/client/usePages'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { BlockedUsers } from '@/contract/moderation'
import { errorMessage } from '@/copy/errorMessage'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Button } from '@/design/pieces/Button'
import { Card } from '@/design/pieces/Card'
import { Copy } from '@/design/pieces/Copy'
import { LoadState } from '@/design/pieces/LoadState'
import { Session } from '@/design/pieces/Session'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'
import { useUndoableChange } from '@/design/toast/useUndoableChange'
import { web } from '@/design/theme'
import { setUserBlocked } from '@/features/comments/setUserBlocked'
import { undoNoticeCopy } from '@/rules/design/undoNoticeCopy'

/** The users that the viewer has blocked, with buttons to unblock them. */
export function BlockedScreen() {
  const { viewer, locale } = useVorda()
  return (
    <Screen testID="blocked-users">
      <Title>{message(locale, 'comments.blockedUsers')}</Title>
      <Session>{viewer && <BlockedUserList />}</Session>
    </Screen>
  )
}

type BlockedUser = BlockedUsers['items'][number]

/** State after the last press on "More users you blocked". */
interface PageTurn {
  /** Number of pages that were loaded at the press. */
  loadedPages: number
  /** Ids of the users to hide until the next page has loaded. */
  hiddenBeforeLoad: ReadonlySet<string>
  /** Ids of the users to hide once the next page has loaded. */
  hiddenAfterLoad: ReadonlySet<string>
}

const NO_PAGE_TURN: PageTurn = {
  loadedPages: Infinity,
  hiddenBeforeLoad: new Set(),
  hiddenAfterLoad: new Set(),
}

/**
 * Returns the users of one page. `showNextPage` replaces them with those of the next page once it has loaded.
 * The users of earlier pages are recognised by their ids, not by their positions, because each unblock
 * changes the positions of all users after it.
 */
function useSinglePage({ rows, data, more: loadMore }: PagesResult<BlockedUsers>) {
  const [pageTurn, setPageTurn] = useState(NO_PAGE_TURN)
  const loadedPages = data?.length ?? 0
  const hasNextPageLoaded = loadedPages > pageTurn.loadedPages
  const earlierIds = hasNextPageLoaded ? pageTurn.hiddenAfterLoad : pageTurn.hiddenBeforeLoad
  const pageUsers = rows.filter(({ id }) => !earlierIds.has(id))

  function showNextPage() {
    setPageTurn({
      loadedPages,
      hiddenBeforeLoad: earlierIds,
      hiddenAfterLoad: new Set([...earlierIds, ...pageUsers.map(({ id }) => id)]),
    })
    loadMore?.()
  }
  return { pageUsers, showNextPage: loadMore && showNextPage }
}

function BlockedUserList() {
  const { locale } = useVorda()
  const ask = useAsk()
  const change = useUndoableChange()
  const [unblockedIds, setUnblockedIds] = useState<ReadonlySet<string>>(new Set())
  const [failedUnblock, setFailedUnblock] = useState<{ id: string; failure: unknown } | null>(null)
  const runningIds = useRef(new Set<string>())
  const users = usePages<'blockedUsers'>(start => `/api/beta/blocks?offset=${start}&limit=20`)
  const { pageUsers, showNextPage } = useSinglePage(users)
  const shownUsers = pageUsers.filter(({ id }) => !unblockedIds.has(id))

  function setUnblocked({ id }: BlockedUser, isUnblocked: boolean) {
    setUnblockedIds(current => {
      const next = new Set(current)
      if (isUnblocked) next.add(id)
      else next.delete(id)
      return next
    })
  }

  async function unblock(user: BlockedUser) {
    if (runningIds.current.has(user.id)) return
    runningIds.current.add(user.id)
    setFailedUnblock(null)
    try {
      await change({
        show: unblocked => setUnblocked(user, unblocked),
        send: unblocked => setUserBlocked(ask, user.id, !unblocked),
        notice: undoNoticeCopy('block', locale, user.name),
      })
    } catch (failure) {
      setFailedUnblock({ id: user.id, failure })
    }
    runningIds.current.delete(user.id)
  }

  return (
    <>
      <Copy muted>{message(locale, 'comments.blockedUsersIntro')}</Copy>
      <LoadState state={users} />
      {/* Hides the error when the user is no longer in the list, because the unblock has succeeded after all. */}
      {failedUnblock && users.rows.some(({ id }) => id === failedUnblock.id) && (
        <Copy spoken>{errorMessage(failedUnblock.failure, locale)}</Copy>
      )}
      {shownUsers.map(user => (
        <Card key={user.id}>
          <Text style={styles.name}>{user.name}</Text>
          <Button variant="secondary" onPress={() => void unblock(user)}>
            {message(locale, 'comments.unblock')}
          </Button>
        </Card>
      ))}
      {/* Also appears when all users of the current page are unblocked. The button below may load more. */}
      {users.data && shownUsers.length === 0 && (
        <Copy muted>{message(locale, 'comments.blockedUsersEmpty')}</Copy>
      )}
      <LoadState state={users.next} />
      {showNextPage && (
        <Button variant="secondary" onPress={showNextPage}>
          {message(locale, 'comments.blockedUsersMore')}
        </Button>
      )}
    </>
  )
}

const styles = StyleSheet.create({ name: { ...appText.titleSm, color: web.text1 } })
