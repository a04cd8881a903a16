import { Navigator, Slot, TabRouter } from 'expo-router'

/**
 * A navigator of its own, because without one the group would forget which of its pages a link has opened.
 * Not a stack, so that going back leaves the group.
 */
export const CreatorCenterLayout = () => (
  <Navigator router={TabRouter} routerOptions={{ backBehavior: 'none' }}>
    <Slot />
  </Navigator>
)
