import { createAttributionHandoff } from '@/rules/attribution/createAttributionHandoff'
import { safeAirbridgeDestination } from '@/rules/attribution/safeAirbridgeDestination'

/** Keeps the tokens of campaign links until a viewer signs in and allows measurement. */
export const attributionHandoff = createAttributionHandoff()

let redeem = () => {}

/**
 * Sets the function that sends the tokens of campaign links to the service. It is called each time the app
 * receives such a link.
 */
export const onCampaignLink = (next: () => void) => void (redeem = next)

/** Returns the page that a link from outside may open, or null. Also keeps the link's campaign token. */
export function receiveMmpDeeplink(link: unknown): string | null {
  const path = safeAirbridgeDestination(link, attributionHandoff.receive)
  if (path !== null) redeem()
  return path
}
