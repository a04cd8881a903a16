import { Navigator, Slot, TabRouter } from 'expo-router'

/**
 * Gives the pages of the creator center their own navigator. Without it, the app would forget which of them a
 * link has opened. It is not a stack, so that going back leaves the creator center.
 */
export const CreatorCenterLayout = () => (
  <Navigator router={TabRouter} routerOptions={{ backBehavior: 'none' }}>
    <Slot />
  </Navigator>
)
