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
  const storedAnswer = localStorage.getItem(PERMISSION_KEY)
  return [GRANTED, REFUSED, BLOCKED].find(answer => JSON.stringify(answer) === storedAnswer) ?? NEVER_ASKED
}

function storePermission(answer: PushPermissionResponse) {
  localStorage.setItem(PERMISSION_KEY, JSON.stringify(answer))
  return answer
}

/** Shows a dialog in place of the phone's permission dialog. */
async function askPermission(): Promise<PushPermissionResponse> {
  const { status, canAskAgain } = permission()
  if (status === 'granted' || !canAskAgain) return permission()
  const buttonIndex = await dialogs.ask('Pretend phone', 'Allow VORDA to send you notifications?', [
    { label: 'Allow' },
    { label: 'Don’t allow' },
    { label: 'Don’t allow, and don’t ask again' },
  ])
  // Closing the dialog without an answer counts as "Don’t allow".
  return storePermission([GRANTED, REFUSED, BLOCKED][buttonIndex ?? 1] ?? REFUSED)
}

function token() {
  const storedToken = localStorage.getItem(TOKEN_KEY) ?? `ExponentPushToken[pretend-${crypto.randomUUID()}]`
  localStorage.setItem(TOKEN_KEY, storedToken)
  return storedToken
}

const tapOf = ({ id, path }: PretendNotification, action: string): PushTap => ({
  id,
  sentAt: Date.now(),
  action,
  data: path ? { path } : null,
})

/** Shows a dialog in place of a notification's banner. */
async function showNotification(notification: PretendNotification, listener: (tap: PushTap) => void) {
  if (permission().status !== 'granted') return
  const buttons = [{ label: 'Open it' }, { label: 'Leave it' }]
  if (notification.promo) buttons.push({ label: 'Opt out' })
  const buttonIndex = await dialogs.ask('Pretend notification', notification.title, buttons)
  if (buttonIndex === 0) listener(tapOf(notification, 'open'))
  if (buttonIndex === 2) listener(tapOf(notification, APP_PUSH_OPT_OUT_ACTION))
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
      ({ data }: MessageEvent<PretendNotification>) => void showNotification(data, listener),
    )
    const launchNotification = localStorage.getItem(PRETEND_PUSH.tapKey)
    localStorage.removeItem(PRETEND_PUSH.tapKey)
    if (launchNotification) listener(tapOf(JSON.parse(launchNotification), 'open'))
    return () => channel.close()
  },
  async openSettings() {
    const buttonIndex = await dialogs.ask('Pretend phone settings', 'Notifications of VORDA', [
      { label: 'On' },
      { label: 'Off' },
    ])
    if (buttonIndex !== null) storePermission(buttonIndex === 0 ? GRANTED : BLOCKED)
  },
}
