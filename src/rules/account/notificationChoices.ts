import type { NotificationPreferences } from '@/contract/pushAndRewards'

export type NotificationChoice = 'repliesEnabled' | 'workCommentsEnabled'

/** The switches of a viewer's account: they move at once, and the service's answer settles them. */
export type NotificationChoices = Readonly<{
  /** What the viewer has changed here; it stands in for what was read. */
  copy: Readonly<{ viewerId: string; preferences: NotificationPreferences }> | null
  /** The switches whose change is on its way. */
  pending: readonly NotificationChoice[]
}>

export const UNCHANGED_CHOICES: NotificationChoices = { copy: null, pending: [] }

export const shownPreferences = (
  { copy }: NotificationChoices,
  viewerId: string,
  read: NotificationPreferences | null,
): NotificationPreferences | null => (copy?.viewerId === viewerId ? copy.preferences : read)

const ownPart = ({ copy, pending }: NotificationChoices, viewerId: string) =>
  copy?.viewerId === viewerId ? { preferences: copy.preferences, pending } : null

/** Moves a switch, or gives null while its last change is still on its way. */
export function choiceMade(
  choices: NotificationChoices,
  viewerId: string,
  shown: NotificationPreferences,
  choice: NotificationChoice,
  value: boolean,
): NotificationChoices | null {
  const pending = ownPart(choices, viewerId)?.pending ?? []
  if (pending.includes(choice)) return null
  return { copy: { viewerId, preferences: { ...shown, [choice]: value } }, pending: [...pending, choice] }
}

/** Takes over the service's answer, except for the switches that wait for one of their own. */
export function choiceSaved(
  choices: NotificationChoices,
  viewerId: string,
  choice: NotificationChoice,
  answer: NotificationPreferences,
): NotificationChoices {
  const own = ownPart(choices, viewerId)
  if (!own) return choices // a late answer for an earlier viewer
  const pending = own.pending.filter(other => other !== choice)
  const preferences = { ...answer }
  for (const other of pending) preferences[other] = own.preferences[other]
  return { copy: { viewerId, preferences }, pending }
}

/** Moves the switch back to where it was before the change. */
export function choiceFailed(
  choices: NotificationChoices,
  viewerId: string,
  choice: NotificationChoice,
  before: boolean,
): NotificationChoices {
  const own = ownPart(choices, viewerId)
  return own ? choiceSaved(choices, viewerId, choice, { ...own.preferences, [choice]: before }) : choices
}
