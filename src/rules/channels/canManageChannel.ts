import type { ChannelRole } from '@/contract/channels'

const EDITOR_PERMISSIONS: readonly string[] = ['READ', 'EDIT_CONTENT', 'RESPOND']

/** Whether a role has a permission in a channel. Those that editors don't have belong only to the owner. */
export const canManageChannel = (role: ChannelRole | null | undefined, permission: string): boolean =>
  role === 'OWNER' || (role === 'EDITOR' && EDITOR_PERMISSIONS.includes(permission))
