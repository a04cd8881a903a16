import { createStore } from '@/rules/createStore'
import { attendancePromptDue, readPromptKeys } from '@/rules/engagement/attendancePromptKey'

/** How long the page rests before a sheet comes up. */
export const ATTENDANCE_PROMPT_DELAY_MS = 1500

/** A sheet that does not say that it is shown is asked for again; the last try counts as shown. */
export const ATTENDANCE_PROMPT_RETRIES = 4

const DELAYS = { settle: ATTENDANCE_PROMPT_DELAY_MS, presented: 2 * ATTENDANCE_PROMPT_DELAY_MS }

/** What the home page knows. */
export interface HomePromptFacts {
  viewerId: string | null
  /** The attendance day. */
  day: string | null
  /** Null as well for whoever takes no part. */
  claimedToday: boolean | null
  rewardBusy: boolean
  pendingNotice: boolean
  pendingFreshGrant: boolean
  /** A question about notifications is on screen. */
  pushOpen: boolean
  /** A notice is on screen or on its way there. */
  noticeOpen: boolean
}

export interface HomePromptPorts {
  /** The keys of the prompts that were closed on this device, as they are stored. */
  readShown(): Promise<string | null>
  remember(key: string): void
  consumeFreshGrant(): void
}

/** A reward that is `hidden` is about to be asked for again. */
type Step = 'away' | 'idle' | 'reward' | 'hidden' | 'attendanceWait' | 'attendance'

const rewardDue = ({ viewerId, pendingNotice, pushOpen, noticeOpen }: HomePromptFacts) =>
  viewerId !== null && pendingNotice && !pushOpen && !noticeOpen

const yieldsVisit = ({ pendingFreshGrant, pendingNotice }: HomePromptFacts) =>
  pendingFreshGrant || pendingNotice

/** A question about notifications holds back the reward alone. */
const attendanceInputs = (facts: HomePromptFacts) => JSON.stringify({ ...facts, pushOpen: null })

/** In which order the home page tells of the first sign-in's reward and invites to check in. */
export function homePromptsMachine(ports: HomePromptPorts, first: HomePromptFacts) {
  const step = createStore<Step>('away')
  let facts = first
  /** Has been told of the reward in this visit of the page, which is enough. */
  let skippedViewer: string | null = null
  /** Of the invitation that is open. */
  let key: string | null = null
  let timer: ReturnType<typeof setTimeout> | undefined

  /** What follows by itself, if anything, is called off by the next step. */
  function enter(next: Step, follows?: (() => void) | false, delay = 0) {
    clearTimeout(timer)
    timer = follows ? setTimeout(follows, delay) : undefined
    step.set(next)
  }

  const attendanceDue = () =>
    facts.claimedToday === false &&
    !facts.rewardBusy &&
    !facts.noticeOpen &&
    !yieldsVisit(facts) &&
    skippedViewer !== facts.viewerId

  function askForReward(rewardTries = 1) {
    const lastRewardTry = rewardTries === ATTENDANCE_PROMPT_RETRIES
    const countRewardTry = () => enter('hidden', () => askForReward(rewardTries + 1), DELAYS.settle)
    enter('reward', !lastRewardTry && countRewardTry, DELAYS.presented)
  }

  function askForAttendance(attendanceTries = 1) {
    const lastAttendanceTry = attendanceTries === ATTENDANCE_PROMPT_RETRIES
    const countAttendanceTry = () => askForAttendance(attendanceTries + 1)
    async function open() {
      const waiting = timer
      const shown = readPromptKeys(await ports.readShown())
      if (timer !== waiting) return
      key = attendanceDue() ? attendancePromptDue({ ...facts, shown }) : null
      if (key === null) enter('idle')
      else enter('attendance', !lastAttendanceTry && countAttendanceTry, DELAYS.presented)
    }
    enter('attendanceWait', () => void open(), DELAYS.settle)
  }

  function spendFreshGrant() {
    if (facts.pendingFreshGrant) ports.consumeFreshGrant()
  }
  function yieldVisit() {
    if (yieldsVisit(facts)) skippedViewer = facts.viewerId
  }

  function decide() {
    spendFreshGrant()
    yieldVisit()
    if (rewardDue(facts)) askForReward()
    else if (attendanceDue()) askForAttendance()
    else enter('idle')
  }

  return {
    get: step.get,
    subscribe: step.subscribe,
    takeFacts(next: HomePromptFacts) {
      const otherViewer = next.viewerId !== facts.viewerId
      const attendanceInputsChanged = attendanceInputs(next) !== attendanceInputs(facts)
      const rewardGone = !rewardDue(next)
      facts = next
      if (otherViewer) skippedViewer = null
      const changesMind: Record<Step, boolean> = {
        away: false,
        idle: true,
        reward: otherViewer || rewardGone,
        hidden: otherViewer || rewardGone,
        attendanceWait: attendanceInputsChanged,
        attendance: otherViewer || yieldsVisit(next),
      }
      if (changesMind[step.get()]) decide()
    },
    /** The page comes to the front. */
    visit: decide,
    /** The page is left. */
    forgetVisit() {
      skippedViewer = null
      enter('away')
    },
    /** The sheet says that it is shown. */
    shown(sheet: 'reward' | 'attendance') {
      if (step.get() === sheet) clearTimeout(timer)
    },
    closeAttendance() {
      if (step.get() !== 'attendance') return
      if (key !== null) ports.remember(key)
      enter('idle')
    },
  }
}

/** Which of the two sheets is to be seen. */
export const homePromptView = (step: Step) => ({
  rewardVisible: step === 'reward',
  attendanceOpen: step === 'attendance',
})
