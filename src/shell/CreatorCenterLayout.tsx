import { Navigator, Slot, TabRouter } from 'expo-router'

/**
 * Gives the pages of the creator center their own navigator, which remembers the page that a link has opened.
 * It is not a stack, so going back leaves the creator center.
 */
export const CreatorCenterLayout = () => (
  <Navigator router={TabRouter} routerOptions={{ backBehavior: 'none' }}>
    <Slot />
  </Navigator>
)
