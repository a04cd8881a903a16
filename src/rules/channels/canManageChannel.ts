import type { ChannelRole } from '@/contract/channels'

const EDITOR_PERMISSIONS: readonly string[] = ['READ', 'EDIT_CONTENT', 'RESPOND']

/** Returns whether a role has a permission in a channel. Owners have all permissions. */
export const canManageChannel = (role: ChannelRole | null | undefined, permission: string): boolean =>
  role === 'OWNER' || (role === 'EDITOR' && EDITOR_PERMISSIONS.includes(permission))
