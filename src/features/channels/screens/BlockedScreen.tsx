import { useRef, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { usePages } from '@/client/usePages'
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

/**
 * State after the last press on "More users you blocked". Each press replaces the users on the screen with
 * those of the next page.
 */
interface PageTurn {
  /** Number of pages that were loaded at the press. */
  from: number
  /** Ids of the users to hide until the next page has loaded. */
  before: ReadonlySet<string>
  /** Ids of the users to hide once the next page has loaded. */
  after: ReadonlySet<string>
}

const NO_PAGE_TURN: PageTurn = { from: Infinity, before: new Set(), after: new Set() }

function BlockedUserList() {
  const { locale } = useVorda()
  const ask = useAsk()
  const change = useUndoableChange()
  const [hidden, setHidden] = useState<ReadonlySet<string>>(new Set())
  const [turn, setTurn] = useState(NO_PAGE_TURN)
  const [failed, setFailed] = useState<{ id: string; failure: unknown } | null>(null)
  const running = useRef(new Set<string>())
  const people = usePages<'blockedUsers'>(start => `/api/beta/blocks?offset=${start}&limit=20`)

  function hide({ id }: BlockedUser, away: boolean) {
    setHidden(current => {
      const next = new Set(current)
      if (away) next.add(id)
      else next.delete(id)
      return next
    })
  }

  async function unblock(person: BlockedUser) {
    if (running.current.has(person.id)) return
    running.current.add(person.id)
    setFailed(null)
    try {
      await change({
        show: unblocked => hide(person, unblocked),
        send: unblocked => setUserBlocked(ask, person.id, !unblocked),
        notice: undoNoticeCopy('block', locale, person.name),
      })
    } catch (failure) {
      setFailed({ id: person.id, failure })
    }
    running.current.delete(person.id)
  }

  /**
   * Hides the users of earlier pages by their ids, not by their positions, because each unblock changes the
   * positions of all users after it.
   */
  const pages = people.data?.length ?? 0
  const seen = pages > turn.from ? turn.after : turn.before
  const page = people.rows.filter(({ id }) => !seen.has(id))
  const shown = page.filter(({ id }) => !hidden.has(id))
  const turnPage = (more: () => void) => () => {
    setTurn({ from: pages, before: seen, after: new Set([...seen, ...page.map(({ id }) => id)]) })
    more()
  }
  return (
    <>
      <Copy muted>{message(locale, 'comments.blockedUsersIntro')}</Copy>
      <LoadState state={people} />
      {/* Hides the error when the user is no longer in the list, because the unblock has succeeded after all. */}
      {failed && people.rows.some(({ id }) => id === failed.id) && (
        <Copy spoken>{errorMessage(failed.failure, locale)}</Copy>
      )}
      {shown.map(person => (
        <Card key={person.id}>
          <Text style={styles.name}>{person.name}</Text>
          <Button variant="secondary" onPress={() => void unblock(person)}>
            {message(locale, 'comments.unblock')}
          </Button>
        </Card>
      ))}
      {people.data && shown.length === 0 && (
        <Copy muted>{message(locale, 'comments.blockedUsersEmpty')}</Copy>
      )}
      <LoadState state={people.next} />
      {people.more && (
        <Button variant="secondary" onPress={turnPage(people.more)}>
          {message(locale, 'comments.blockedUsersMore')}
        </Button>
      )}
    </>
  )
}

const styles = StyleSheet.create({ name: { ...appText.titleSm, color: web.text1 } })
