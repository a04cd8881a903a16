import type { ChannelRole } from '@/contract/channels'

const EDITOR_PERMISSIONS: readonly string[] = ['READ', 'EDIT_CONTENT', 'RESPOND']

/** The app also asks for "MODERATE" and "SETTINGS"; those, and whatever else there is, are the owner's. */
export const canManageChannel = (role: ChannelRole | null | undefined, permission: string): boolean =>
  role === 'OWNER' || (role === 'EDITOR' && EDITOR_PERMISSIONS.includes(permission))
