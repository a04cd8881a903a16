import { useNavigation } from 'expo-router'
import { isUnanswered } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import { refreshMarkedOnFocus } from '@/client/load/refetchUntilAnswered'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { message } from '@/copy/message'
import { rememberPage } from '@/design/navigation/rememberPage'
import { useOpenSignIn } from '@/design/navigation/useOpenSignIn'
import { useFailureToastAfterLeaving } from '@/design/toast/useFailureToastAfterLeaving'
import { useToast } from '@/design/toast/useToast'
import { useUndoableChange } from '@/design/toast/useUndoableChange'
import { usePush } from '@/features/engagement/usePush'
import { tapGuard } from '@/platform/tapGuard'
import { relationshipLabels, type RelationshipKind } from '@/rules/channels/relationshipWords'
import { undoNoticeCopy } from '@/rules/design/undoNoticeCopy'
import { publishChannelFollowChange } from '../followChanges'
import { sendFollowOrSave, type FollowOrSaveRequest } from './sendFollowOrSave'
import { useFollowOrSaveState } from './useFollowOrSaveState'

const ADDED_MESSAGES = { follows: 'relationship.followed', saves: 'relationship.saved' } as const

export interface FollowOrSaveOptions {
  kind: RelationshipKind
  /** Id of the channel or series. */
  id: string
  /**
   * Whether the page's data says that the channel is followed or the series saved. Only the first value is
   * used, except after a lost response.
   */
  initial?: boolean
  /** Called with the service's state after each change. */
  onChanged?: (on: boolean) => void
  /** Called with the error when a change fails, and with null when the next attempt starts. */
  onFailure: (sentence: string | null) => void
}

/** Follows a channel or saves a series. The change shows at once and is reverted when it fails. */
export function useFollowOrSave({ kind, id, initial = false, onChanged, onFailure }: FollowOrSaveOptions) {
  const { viewer, locale } = useVorda()
  const signIn = useOpenSignIn()
  const navigation = useNavigation()
  const toast = useToast()
  const toastIfLeftAndRethrow = useFailureToastAfterLeaving()
  const push = usePush()
  const { on, pending, isPending, show } = useFollowOrSaveState(kind, id, viewer?.id, initial)
  const change = useUndoableChange()

  /** Shows the state from the response, which may differ from the requested state. */
  function settle(isOn: boolean, viewerId: string) {
    show(isOn)
    onChanged?.(isOn)
    // If the viewer has left the page during the request, the list of followed or saved items may be open,
    // and must show the change.
    if (!navigation.isFocused()) refreshMarkedOnFocus(loadClient)
    if (kind === 'follows') publishChannelFollowChange({ viewerId, locale, channelId: id, followed: isOn })
  }

  async function send(request: FollowOrSaveRequest): Promise<boolean> {
    onFailure(null)
    show(request.on, { pending: true })
    const isOn = await sendFollowOrSave(kind, id, request)
    settle(isOn, request.viewerId)
    return isOn === request.on
  }

  async function toggle(viewerId: string) {
    const isRemoval = on
    let isResponseLost = false
    const runIfStillHere = rememberPage()
    /** `changed` is true for the state after the press, and false for the one before it. */
    const stateFor = (changed: boolean) => (changed ? !on : on)
    const hasSucceeded = await change({
      show: changed => show(stateFor(changed), { lost: isResponseLost }),
      send: changed =>
        send({ on: stateFor(changed), viewerId }).catch((failure: unknown) => {
          isResponseLost = isUnanswered(failure)
          const isUndo = !changed
          if (isUndo) throw failure // the toast with Undo shows the error
          onFailure(errorMessage(failure, locale))
          // Throws `failure` again, so that `change` shows the former state.
          return toastIfLeftAndRethrow(relationshipLabels(kind, on, false, locale).short, failure)
        }),
      notice: isRemoval ? undoNoticeCopy(kind === 'follows' ? 'follow' : 'save', locale) : null,
    })
    if (isRemoval || !hasSucceeded) return // a removal has its own toast, with Undo
    toast(message(locale, ADDED_MESSAGES[kind]))
    runIfStillHere(() => push?.offerFollow())
  }

  async function press() {
    if (!viewer) return signIn()
    if (isPending()) return
    // Ignores the second tap of a double tap, which would undo the first one after a fast response.
    tapGuard.contentChanged()
    await toggle(viewer.id).catch(() => {}) // `onFailure` has received the error
  }

  return { on, guest: !viewer, busy: pending, press: () => void press() }
}
