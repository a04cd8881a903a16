import type { PushPermissionResponse, PushClient, PushTap } from './types'

const listeners = new Set<(tap: PushTap) => void>()

/** State of the simulated phone. Tests may change it. */
export const phone = {
  permission: { status: 'undetermined', canAskAgain: true } as PushPermissionResponse,
  /** What the viewer chooses in the system's permission dialog. */
  nextPermission: { status: 'granted', canAskAgain: true } as PushPermissionResponse,
  token: 'ExponentPushToken[0123456789]' as string | null,
  permissionRequests: 0,
  tap: (tap: PushTap) => listeners.forEach(listener => listener(tap)),
}

export const push: PushClient = {
  permission: async () => phone.permission,
  askPermission: async () => {
    phone.permissionRequests += 1
    return (phone.permission = phone.nextPermission)
  },
  deviceToken: async () => phone.token,
  setChannel: async () => {},
  setCategory: async () => {},
  onTap: listener => {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  openSettings: async () => {},
}
