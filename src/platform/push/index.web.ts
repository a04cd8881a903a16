import { APP_PUSH_OPT_OUT_ACTION } from '@/contract/pushAndRewards'
import { PRETEND_PUSH, type PretendNotification } from '@/rules/engagement/pretendPush'
import { dialogs } from '../dialogs/index.web'
import type { PushPermissionResponse, PushClient, PushTap } from './types'

export type { PushPermissionResponse, PushClient } from './types'

const PERMISSION_KEY = 'vorda-pretend-push-permission'
const TOKEN_KEY = 'vorda-pretend-push-token'

const NEVER_ASKED: PushPermissionResponse = { status: 'undetermined', canAskAgain: true }
const GRANTED: PushPermissionResponse = { status: 'granted', canAskAgain: true }
const REFUSED: PushPermissionResponse = { status: 'denied', canAskAgain: true }
const BLOCKED: PushPermissionResponse = { status: 'denied', canAskAgain: false }

function permission(): PushPermissionResponse {
  const kept = localStorage.getItem(PERMISSION_KEY)
  return [GRANTED, REFUSED, BLOCKED].find(answer => JSON.stringify(answer) === kept) ?? NEVER_ASKED
}

function keep(answer: PushPermissionResponse) {
  localStorage.setItem(PERMISSION_KEY, JSON.stringify(answer))
  return answer
}

/** Shows a dialog in place of the phone's permission dialog. */
async function askPermission(): Promise<PushPermissionResponse> {
  const { status, canAskAgain } = permission()
  if (status === 'granted' || !canAskAgain) return permission()
  const asked = await dialogs.ask('Pretend phone', 'Allow VORDA to send you notifications?', [
    { label: 'Allow' },
    { label: 'Don’t allow' },
    { label: 'Don’t allow, and don’t ask again' },
  ])
  return keep([GRANTED, REFUSED, BLOCKED][asked ?? 1] ?? REFUSED)
}

function token() {
  const kept = localStorage.getItem(TOKEN_KEY) ?? `ExponentPushToken[pretend-${crypto.randomUUID()}]`
  localStorage.setItem(TOKEN_KEY, kept)
  return kept
}

const tapOf = ({ id, path }: PretendNotification, action: string): PushTap => ({
  id,
  sentAt: Date.now(),
  action,
  data: path ? { path } : null,
})

/** Shows a dialog in place of a notification's banner. */
async function show(notification: PretendNotification, listener: (tap: PushTap) => void) {
  if (permission().status !== 'granted') return
  const buttons = [{ label: 'Open it' }, { label: 'Leave it' }]
  if (notification.promo) buttons.push({ label: 'Opt out' })
  const pressed = await dialogs.ask('Pretend notification', notification.title, buttons)
  if (pressed === 0) listener(tapOf(notification, 'open'))
  if (pressed === 2) listener(tapOf(notification, APP_PUSH_OPT_OUT_ACTION))
}

export const push: PushClient = {
  permission: async () => permission(),
  askPermission,
  deviceToken: async () => token(),
  setChannel: async () => {},
  setCategory: async () => {},
  onTap(listener) {
    const channel = new BroadcastChannel(PRETEND_PUSH.channel)
    channel.addEventListener(
      'message',
      ({ data }: MessageEvent<PretendNotification>) => void show(data, listener),
    )
    const launch = localStorage.getItem(PRETEND_PUSH.tapKey)
    localStorage.removeItem(PRETEND_PUSH.tapKey)
    if (launch) listener(tapOf(JSON.parse(launch), 'open'))
    return () => channel.close()
  },
  async openSettings() {
    const chosen = await dialogs.ask('Pretend phone settings', 'Notifications of VORDA', [
      { label: 'On' },
      { label: 'Off' },
    ])
    if (chosen !== null) keep(chosen === 0 ? GRANTED : BLOCKED)
  },
}
