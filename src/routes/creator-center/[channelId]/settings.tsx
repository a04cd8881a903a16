import { lazy } from 'react'

/** Loaded when it is drawn: the layout shows the creator center on the web in its place. */
export default lazy(async () => {
  const { ChannelSettingsScreen } = await import('@/features/creator/screens/ChannelSettingsScreen')
  return { default: ChannelSettingsScreen }
})
