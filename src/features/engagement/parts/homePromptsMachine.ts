import { assign, fromPromise, setup, type SnapshotFrom } from 'xstate'
import {
  attendancePromptDue,
  attendancePromptKey,
  readPromptKeys,
} from '@/rules/engagement/attendancePromptKey'
import { currentAttendanceDay } from '@/rules/engagement/nextAttendanceDay'

/** How long the home page is open before it invites the viewer to check in. */
export const ATTENDANCE_PROMPT_DELAY_MS = 1500

/**
 * How many times the app tries to open a sheet that doesn't report that it is visible. After the last try,
 * the sheet counts as shown.
 */
export const ATTENDANCE_PROMPT_RETRIES = 4

/** What the machine needs to know to choose a sheet. */
export interface HomePromptFacts {
  viewerId: string | null
  /** The attendance day that was loaded last. */
  day: string | null
  /** When the next attendance day begins. */
  nextDayAt: string | undefined
  /** Null until loaded, and for viewers who can't check in. */
  claimedToday: boolean | null
  rewardBusy: boolean
  pendingNotice: boolean
  pendingFreshGrant: boolean
  /** True while a question about notifications is open. */
  pushOpen: boolean
  /**
   * True while a notice is open or may open soon, and while the app asks about the account's deletion or
   * about an update.
   */
  noticeOpen: boolean
}

export interface HomePromptPorts {
  /** Returns the stored keys of the prompts that were closed on this device. */
  readShown(): Promise<string | null>
  remember(keys: readonly string[]): void
  consumeFreshGrant(): void
}

interface Context {
  ports: HomePromptPorts
  facts: HomePromptFacts
  /**
   * Id of the viewer who has seen the reward during this visit to the home page, and is therefore not invited
   * to check in.
   */
  skippedViewer: string | null
  /** Id of the viewer who sees the invitation to check in. */
  invitedViewer: string | null
  rewardTries: number
  attendanceTries: number
}

type Event =
  | { type: 'FACTS'; facts: HomePromptFacts }
  | { type: 'FOCUS' | 'BLUR' | 'REWARD_SHOWN' | 'ATTENDANCE_SHOWN' | 'CLOSE_ATTENDANCE' }

const isRewardDue = ({ viewerId, pendingNotice, pushOpen, noticeOpen }: HomePromptFacts) =>
  Boolean(viewerId) && pendingNotice && !pushOpen && !noticeOpen

const isAttendanceDue = ({ facts, skippedViewer }: Context) =>
  Boolean(facts.viewerId && facts.day) &&
  facts.claimedToday === false &&
  !facts.rewardBusy &&
  !facts.pendingFreshGrant &&
  !facts.pendingNotice &&
  !facts.noticeOpen &&
  skippedViewer !== facts.viewerId

/**
 * The facts that can change whether the viewer is invited to check in. `pushOpen` is not among them, because
 * it delays only the reward.
 */
const ATTENDANCE_INPUTS = [
  'viewerId',
  'day',
  'claimedToday',
  'rewardBusy',
  'pendingNotice',
  'pendingFreshGrant',
  'noticeOpen',
] as const

function dueViewer(context: Context, storedKeys: string | null) {
  const isDue =
    isAttendanceDue(context) && attendancePromptDue({ ...context.facts, shown: readPromptKeys(storedKeys) })
  return isDue ? context.facts.viewerId : null
}

const isLast = (tries: number) => tries + 1 >= ATTENDANCE_PROMPT_RETRIES

/**
 * Opens the sheets of the home page in order: first the reward for the first sign-in, then the invitation to
 * check in.
 */
export const homePromptsMachine = setup({
  types: {
    context: {} as Context,
    events: {} as Event,
    input: {} as Pick<Context, 'ports' | 'facts'>,
  },
  actors: {
    readShown: fromPromise(({ input }: { input: HomePromptPorts }) => input.readShown()),
  },
  delays: { settle: ATTENDANCE_PROMPT_DELAY_MS, presented: 2 * ATTENDANCE_PROMPT_DELAY_MS },
  guards: {
    otherViewer: ({ context, event }) =>
      event.type === 'FACTS' && event.facts.viewerId !== context.facts.viewerId,
    rewardDue: ({ context }) => isRewardDue(context.facts),
    rewardGone: ({ event }) => event.type === 'FACTS' && !isRewardDue(event.facts),
    attendanceDue: ({ context }) => isAttendanceDue(context),
    attendanceInputsChanged: ({ context, event }) =>
      event.type === 'FACTS' && ATTENDANCE_INPUTS.some(fact => event.facts[fact] !== context.facts[fact]),
    yieldsVisit: ({ event }) =>
      event.type === 'FACTS' && (event.facts.pendingFreshGrant || event.facts.pendingNotice),
    lastRewardTry: ({ context }) => isLast(context.rewardTries),
    lastAttendanceTry: ({ context }) => isLast(context.attendanceTries),
  },
  actions: {
    takeFacts: assign(({ context, event }) => ({
      facts: event.type === 'FACTS' ? event.facts : context.facts,
    })),
    forgetVisit: assign({ skippedViewer: null, invitedViewer: null }),
    spendFreshGrant: ({ context: { facts, ports } }) => {
      if (facts.viewerId && facts.pendingFreshGrant) ports.consumeFreshGrant()
    },
    yieldVisit: assign(({ context: { facts, skippedViewer } }) => ({
      skippedViewer: facts.pendingFreshGrant || facts.pendingNotice ? facts.viewerId : skippedViewer,
    })),
    restartTries: assign({ rewardTries: 0, attendanceTries: 0, invitedViewer: null }),
    countRewardTry: assign(({ context }) => ({ rewardTries: context.rewardTries + 1 })),
    countAttendanceTry: assign(({ context }) => ({ attendanceTries: context.attendanceTries + 1 })),
    /**
     * Stores that the invitation was closed, for the loaded day and for today. These differ when the
     * invitation was open overnight.
     */
    rememberClosed: ({ context: { invitedViewer, facts, ports } }) => {
      const { viewerId, day, nextDayAt } = facts
      if (!viewerId || !day || invitedViewer !== viewerId) return
      const days = new Set([day, currentAttendanceDay({ day, nextDayAt })])
      ports.remember([...days].map(one => attendancePromptKey(viewerId, one)))
    },
    dropInvitation: assign({ invitedViewer: null }),
  },
}).createMachine({
  id: 'homePrompts',
  context: ({ input }) => ({
    ...input,
    skippedViewer: null,
    invitedViewer: null,
    rewardTries: 0,
    attendanceTries: 0,
  }),
  initial: 'away',
  states: {
    away: {
      on: {
        FOCUS: 'home',
        FACTS: [{ guard: 'otherViewer', actions: ['takeFacts', 'forgetVisit'] }, { actions: 'takeFacts' }],
      },
    },
    home: {
      initial: 'deciding',
      on: { BLUR: { target: 'away', actions: 'forgetVisit' } },
      states: {
        deciding: {
          entry: ['spendFreshGrant', 'yieldVisit', 'restartTries'],
          always: [
            { guard: 'rewardDue', target: 'reward' },
            { guard: 'attendanceDue', target: 'attendanceWait' },
            { target: 'idle' },
          ],
        },
        idle: {
          id: 'idle',
          on: {
            FACTS: [
              { guard: 'otherViewer', target: 'deciding', actions: ['takeFacts', 'forgetVisit'] },
              { target: 'deciding', actions: 'takeFacts' },
            ],
          },
        },
        reward: {
          initial: 'requesting',
          on: {
            FACTS: [
              { guard: 'otherViewer', target: 'deciding', actions: ['takeFacts', 'forgetVisit'] },
              { guard: 'rewardGone', target: 'deciding', actions: 'takeFacts' },
              { actions: 'takeFacts' },
            ],
          },
          states: {
            requesting: {
              on: { REWARD_SHOWN: 'shown' },
              after: {
                presented: [
                  { guard: 'lastRewardTry', target: 'shown' },
                  { target: 'hidden', actions: 'countRewardTry' },
                ],
              },
            },
            hidden: { after: { settle: 'requesting' } },
            shown: {},
          },
        },
        attendanceWait: {
          id: 'attendanceWait',
          initial: 'settling',
          on: {
            FACTS: [
              { guard: 'otherViewer', target: 'deciding', actions: ['takeFacts', 'forgetVisit'] },
              { guard: 'attendanceInputsChanged', target: 'deciding', actions: 'takeFacts' },
              { actions: 'takeFacts' },
            ],
          },
          states: {
            settling: { after: { settle: 'reading' } },
            reading: {
              invoke: {
                src: 'readShown',
                input: ({ context }) => context.ports,
                onDone: [
                  {
                    guard: ({ context, event }) => dueViewer(context, event.output) !== null,
                    target: '#attendance',
                    actions: assign(({ context, event }) => ({
                      invitedViewer: dueViewer(context, event.output),
                    })),
                  },
                  { target: '#idle' },
                ],
                onError: '#idle',
              },
            },
          },
        },
        attendance: {
          id: 'attendance',
          initial: 'requesting',
          on: {
            CLOSE_ATTENDANCE: { target: 'idle', actions: ['rememberClosed', 'dropInvitation'] },
            FACTS: [
              { guard: 'otherViewer', target: 'deciding', actions: ['takeFacts', 'forgetVisit'] },
              { guard: 'yieldsVisit', target: 'deciding', actions: 'takeFacts' },
              { actions: 'takeFacts' },
            ],
          },
          states: {
            requesting: {
              on: { ATTENDANCE_SHOWN: 'shown' },
              after: {
                presented: [
                  { guard: 'lastAttendanceTry', target: 'shown' },
                  { target: '#attendanceWait', actions: 'countAttendanceTry' },
                ],
              },
            },
            shown: {},
          },
        },
      },
    },
  },
})

/** Returns which sheet is open: the one about the reward, or the invitation to check in. */
export function homePromptView(snapshot: SnapshotFrom<typeof homePromptsMachine>) {
  const { invitedViewer, facts } = snapshot.context
  return {
    rewardVisible:
      snapshot.matches({ home: { reward: 'requesting' } }) || snapshot.matches({ home: { reward: 'shown' } }),
    attendanceOpen: snapshot.matches({ home: 'attendance' }) && invitedViewer === facts.viewerId,
  }
}
