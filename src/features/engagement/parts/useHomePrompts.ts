import { useIsFocused } from 'expo-router'
import { useEffect, useState, useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import { secureStore } from '@/platform/secureStore'
import { useDeletionAsked } from '@/features/account/deletion'
import { useUpdateAsked } from '@/features/support/useUpdateAsked'
import { rememberPromptKey } from '@/rules/engagement/attendancePromptKey'
import { useAppFirstLoginReward } from '../useAppFirstLoginReward'
import { useAttendance } from '../useAttendance'
import { useNoticePopupActive } from '../useNoticePopupActive'
import { usePush } from '../usePush'
import { usePushSetup } from '../usePushSetup'
import { homePromptsMachine, homePromptView, type HomePromptFacts } from './homePromptsMachine'

const SHOWN_KEY = 'vorda_attendance_prompt'

const readShown = () => secureStore.getItemAsync(SHOWN_KEY).catch(() => null) // the same as none

async function remember(key: string) {
  await secureStore.setItemAsync(SHOWN_KEY, rememberPromptKey(await readShown(), key))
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

/** The same record for as long as no fact changes. */
function useFacts(): HomePromptFacts {
  const { viewer } = useVorda()
  const { state, pendingNotice, pendingFreshGrant } = useAppFirstLoginReward()
  const { status } = useAttendance()
  const push = usePush()
  const setup = usePushSetup()
  const noticeActive = useNoticePopupActive()
  const deletionAsked = useDeletionAsked()
  const updateAsked = useUpdateAsked()
  return {
    viewerId: viewer?.id ?? null,
    day: status?.day ?? null,
    claimedToday: !status || status.eligible === false ? null : status.claimedToday,
    rewardBusy: state.phase === 'checking' || state.phase === 'claiming',
    pendingNotice,
    pendingFreshGrant,
    pushOpen: push?.promptOpen === true || setup?.open === true,
    noticeOpen: noticeActive || deletionAsked || updateAsked,
  }
}

/** Decides which sheet the home page brings up by itself, and when. */
export function useHomePrompts(): { reward: HomeRewardPrompt; attendance: HomeAttendancePrompt } {
  const { consumeFreshGrant, dismissNotice } = useAppFirstLoginReward()
  const facts = useFacts()
  const [prompts] = useState(() => {
    const saveShown = (key: string) => void remember(key).catch(() => {}) // it may be offered again
    return homePromptsMachine({ readShown, remember: saveShown, consumeFreshGrant }, facts)
  })
  const step = useSyncExternalStore(prompts.subscribe, prompts.get)
  const { rewardVisible, attendanceOpen } = homePromptView(step)

  useEffect(() => prompts.takeFacts(facts), [prompts, facts])

  const focused = useIsFocused()
  useEffect(() => {
    if (!focused) return
    prompts.visit()
    return prompts.forgetVisit
  }, [prompts, focused])

  return {
    reward: {
      visible: rewardVisible,
      onShown: () => prompts.shown('reward'),
      close: dismissNotice,
    },
    attendance: {
      open: attendanceOpen,
      onShown: () => prompts.shown('attendance'),
      close: prompts.closeAttendance,
    },
  }
}
