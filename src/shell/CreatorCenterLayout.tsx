import { Navigator, Slot, TabRouter } from 'expo-router'

/**
 * Without a navigator of its own the group would forget which of its pages a link has opened. It is no stack, so the
 * way back leads out of the group.
 */
export const CreatorCenterLayout = () => (
  <Navigator router={TabRouter} routerOptions={{ backBehavior: 'none' }}>
    <Slot />
  </Navigator>
)
