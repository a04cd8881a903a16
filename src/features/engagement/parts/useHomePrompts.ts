import { useActorRef, useSelector } from '@xstate/react'
import { useIsFocused } from 'expo-router'
import { useEffect } from 'react'
import { useVorda } from '@/client/useVorda'
import { secureStore } from '@/platform/secureStore'
import { useDeletionPromptOpen } from '@/features/account/deletion'
import { useUpdateDialogOpen } from '@/features/support/useUpdateDialogOpen'
import { rememberPromptKey } from '@/rules/engagement/attendancePromptKey'
import { useAppFirstLoginReward } from '../useAppFirstLoginReward'
import { useAttendance } from '../useAttendance'
import { useNoticePopupActive } from '../useNoticePopupActive'
import { usePush } from '../usePush'
import { usePushSetup } from '../usePushSetup'
import { homePromptsMachine, homePromptView, type HomePromptFacts } from './homePromptsMachine'

const SHOWN_KEY = 'vorda_attendance_prompt'

const readShown = () => secureStore.getItemAsync(SHOWN_KEY).catch(() => null) // at worst, a closed invitation shows again

async function remember(keys: readonly string[]) {
  const storedKeys = (await readShown()) ?? ''
  await secureStore.setItemAsync(SHOWN_KEY, keys.reduce(rememberPromptKey, storedKeys))
}

export interface HomeRewardPrompt {
  visible: boolean
  onShown: () => void
  close: () => void
}

export interface HomeAttendancePrompt {
  open: boolean
  onShown: () => void
  close: () => void
}

type View = ReturnType<typeof homePromptView>

const isSame = (a: View, b: View) =>
  a.rewardVisible === b.rewardVisible && a.attendanceOpen === b.attendanceOpen

/**
 * Collects what `homePromptsMachine` needs. React Compiler memoizes the object, so it changes only when a
 * value does.
 */
function useFacts(): HomePromptFacts {
  const { viewer } = useVorda()
  const { state, pendingNotice, pendingFreshGrant } = useAppFirstLoginReward()
  const { status } = useAttendance()
  const push = usePush()
  const setup = usePushSetup()
  const noticeActive = useNoticePopupActive()
  const deletionPromptOpen = useDeletionPromptOpen()
  const updateDialogOpen = useUpdateDialogOpen()
  return {
    viewerId: viewer?.id ?? null,
    day: status?.day ?? null,
    nextDayAt: status?.nextDayAt,
    /** Also null for viewers who can't check in, so that no sheet invites them. */
    claimedToday: !status || status.eligible === false ? null : status.claimedToday,
    rewardBusy: state.phase === 'checking' || state.phase === 'claiming',
    pendingNotice,
    pendingFreshGrant,
    pushOpen: push?.promptOpen === true || setup?.open === true,
    noticeOpen: noticeActive || deletionPromptOpen || updateDialogOpen,
  }
}

/** Decides which sheet the home page opens automatically, and when. */
export function useHomePrompts(): { reward: HomeRewardPrompt; attendance: HomeAttendancePrompt } {
  const { consumeFreshGrant, dismissNotice } = useAppFirstLoginReward()
  const facts = useFacts()
  const ports = {
    readShown,
    remember: (keys: readonly string[]) => void remember(keys).catch(() => {}), // at worst, the invitation shows again
    consumeFreshGrant,
  }
  const promptsActor = useActorRef(homePromptsMachine, { input: { ports, facts } })
  const { rewardVisible, attendanceOpen } = useSelector(promptsActor, homePromptView, isSame)

  useEffect(() => promptsActor.send({ type: 'FACTS', facts }), [promptsActor, facts])

  const focused = useIsFocused()
  useEffect(() => promptsActor.send({ type: focused ? 'FOCUS' : 'BLUR' }), [promptsActor, focused])

  return {
    reward: {
      visible: rewardVisible,
      onShown: () => promptsActor.send({ type: 'REWARD_SHOWN' }),
      close: dismissNotice,
    },
    attendance: {
      open: attendanceOpen,
      onShown: () => promptsActor.send({ type: 'ATTENDANCE_SHOWN' }),
      close: () => promptsActor.send({ type: 'CLOSE_ATTENDANCE' }),
    },
  }
}
