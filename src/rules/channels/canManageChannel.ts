import type { ChannelRole } from '@/contract/channels'

const EDITOR_PERMISSIONS: readonly string[] = ['READ', 'EDIT_CONTENT', 'RESPOND']

/** All other permissions, such as "MODERATE" and "SETTINGS", belong only to the owner. */
export const canManageChannel = (role: ChannelRole | null | undefined, permission: string): boolean =>
  role === 'OWNER' || (role === 'EDITOR' && EDITOR_PERMISSIONS.includes(permission))
