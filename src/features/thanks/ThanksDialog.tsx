import { useEffect, useEffectEvent, useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useWorkDetail } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityAnchor } from '@/contract/communityInputs'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { KIconButton } from '@/design/kit/KIconButton'
import { goTo } from '@/design/navigation/goTo'
import { Button } from '@/design/pieces/Button'
import { Copy } from '@/design/pieces/Copy'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { kit, theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { keyboard } from '@/platform/keyboard'
import { signInPath } from '@/rules/auth/signInPath'
import { THANKS_TEXTS } from '@/rules/thanks/thanksTexts'
import { watchPath } from '@/rules/watch/watchPath'
import { ThanksForm } from './parts/ThanksForm'
import { usePendingThanksRecovery } from './parts/usePendingThanksRecovery'
import { useThanksPolicyContext } from './ThanksPolicyProvider'
import { useThanks } from './useThanks'

/** Delay before the next page opens, so that the sheet can start to close. */
const LEAVE_AFTER_MS = 250

export interface ThanksDialogProps {
  visible: boolean
  episodeId: string
  workSlug: string
  episodeTitle: string
  onClose: () => void
  /**
   * Returns the current position in the video, which the viewer can attach to the message. If undefined, the
   * dialog doesn't offer this.
   */
  currentScene?: () => CommunityAnchor | null | undefined
  /**
   * Called while the dialog is hidden, if an earlier Thanks was sent but got no response. The parent then
   * opens the dialog.
   */
  onPendingRecovery?: () => void
  /**
   * Increases each time the viewer presses the Thanks button in the comment field. Each new value asks for a
   * new Thanks.
   */
  newEntryRequest?: number
}

/**
 * The dialog to tip an episode's creator, with a public comment. It stays mounted while hidden, so that a
 * request under way can finish.
 */
export function ThanksDialog(props: ThanksDialogProps) {
  const { viewer } = useVorda()
  return <ThanksDialogContent key={`${viewer?.id}:${props.episodeId}`} {...props} />
}

function ThanksDialogContent({
  visible,
  episodeId,
  workSlug,
  episodeTitle,
  onClose,
  currentScene,
  onPendingRecovery,
  newEntryRequest = 0,
}: ThanksDialogProps) {
  const { viewer, locale } = useVorda()
  const largeText = useLargeText()
  const say = useWords(THANKS_TEXTS)
  const { bottom } = useSafeAreaInsets()
  const [helpOpen, setHelpOpen] = useState(false)
  const [emojisOpen, setEmojisOpen] = useState(false)
  const work = useWorkDetail(visible ? workSlug : null)
  const items = work.data && [...work.data.episodes, ...(work.data.specials ?? [])]
  // Null until the work has loaded, or if it doesn't contain the episode. No new Thanks can be sent then.
  const recipient =
    work.data && items?.some(({ id }) => id === episodeId)
      ? {
          channelId: work.data.creator.id,
          channelName: work.data.creator.name,
          workTitle: work.data.work.title,
          episodeTitle,
        }
      : null
  const sharedPolicy = useThanksPolicyContext()?.policy
  const thanks = useThanks({ visible, episodeId, recipient, sharedPolicy, newEntryRequest })
  const { action, canLeaveWhileSending, flushDraft, wallet } = thanks
  const { ready, journal } = thanks
  const hasReceipt = thanks.receipt !== null
  usePendingThanksRecovery({ visible, ready, journal, hasReceipt, onRecover: onPendingRecovery })

  const refresh = useEffectEvent(() => {
    void wallet.reload()
    if (sharedPolicy && !sharedPolicy.loading) void sharedPolicy.reload()
  })
  useEffect(() => {
    if (visible) refresh()
  }, [visible])
  // Closes the help and the emojis when the dialog opens or closes.
  const [wasVisible, setWasVisible] = useState(visible)
  if (wasVisible !== visible) {
    setWasVisible(visible)
    setHelpOpen(false)
    setEmojisOpen(false)
  }

  const mustStay = action.busy && !canLeaveWhileSending
  function close() {
    if (mustStay) return
    keyboard.dismiss()
    if (!action.busy) void flushDraft().catch(() => {}) // the last saved draft remains
    onClose()
  }
  const closeAndOpen = (path: string) => {
    keyboard.dismiss()
    void action.run(async () => {
      await flushDraft()
      onClose()
      setTimeout(() => goTo(path), LEAVE_AFTER_MS)
    })
  }
  const openHelp = () => {
    keyboard.dismiss()
    setEmojisOpen(false)
    setHelpOpen(true)
  }

  function renderBody() {
    if (helpOpen) {
      return (
        <>
          {(['helpBody', 'public', 'terms', 'paidOnly'] as const).map(key => (
            <Copy key={key}>{say(key)}</Copy>
          ))}
          <Button variant="secondary" onPress={() => setHelpOpen(false)}>
            {say('back')}
          </Button>
        </>
      )
    }
    if (!viewer) {
      const back = `${watchPath(episodeId)}?thanks=1`
      return (
        <>
          <Copy>{say('description')}</Copy>
          <Button testID="thanks-sign-in" onPress={() => closeAndOpen(signInPath(back))}>
            {say('signIn')}
          </Button>
        </>
      )
    }
    if (!viewer.emailVerified) {
      return (
        <>
          <Copy>{say('verify')}</Copy>
          <Button testID="thanks-verify" onPress={() => closeAndOpen('/verify-email')}>
            {say('verifyAction')}
          </Button>
        </>
      )
    }
    return (
      <ThanksForm
        thanks={thanks}
        work={work}
        episodeId={episodeId}
        episodeTitle={episodeTitle}
        currentScene={currentScene}
        emojisOpen={emojisOpen}
        onEmojisOpen={setEmojisOpen}
        onHelp={openHelp}
        onLeave={closeAndOpen}
      />
    )
  }

  const channelName = thanks.recipient?.channelName
  return (
    <BottomSheet
      testID="thanks-dialog"
      visible={visible}
      onClose={close}
      closeLabel={say('close')}
      locked={mustStay}
      avoidKeyboard
      style={{ maxHeight: '90%', paddingHorizontal: web.gutter }}
    >
      {helpOpen ? (
        <SheetHeader
          title={say('help')}
          back={{ label: say('back'), testID: 'thanks-help-back', onBack: () => setHelpOpen(false) }}
        />
      ) : (
        <SheetHeader
          title={channelName ? message(locale, 'thanks.titleFor', { name: channelName }) : say('cta')}
          titleLines={largeText ? 3 : 2}
          closeLabel={say('close')}
          closeDisabled={mustStay}
          closeTestID="thanks-close"
          onClose={close}
          action={
            <KIconButton label={say('help')} testID="thanks-help" disabled={action.busy} onPress={openHelp}>
              <Icon name="info" size={kit.ibtnIcon} color={web.text1} />
            </KIconButton>
          }
        />
      )}
      <SheetScrollView
        contentContainerStyle={{
          gap: theme.space[16],
          paddingTop: theme.space[16],
          paddingBottom: bottom + theme.space[16],
        }}
      >
        {renderBody()}
      </SheetScrollView>
    </BottomSheet>
  )
}
