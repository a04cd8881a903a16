import { createAttributionHandoff } from '@/rules/attribution/createAttributionHandoff'
import { safeAirbridgeDestination } from '@/rules/attribution/safeAirbridgeDestination'

/** What brought somebody here, until the one who signs in may be told of it. */
export const attributionHandoff = createAttributionHandoff()

let redeem = () => {}

/** Names who redeems the tokens. Links come before the measurement is loaded, and it begins with what they left. */
export const onHandoff = (next: () => void) => void (redeem = next)

/** The page of the app that a link from outside may open, or null. */
export function receiveMmpDeeplink(link: unknown): string | null {
  const path = safeAirbridgeDestination(link, attributionHandoff.receive)
  if (path !== null) redeem()
  return path
}
