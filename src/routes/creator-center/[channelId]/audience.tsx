import { lazy } from 'react'

/** Loaded when it is drawn: the layout shows the creator center on the web in its place. */
export default lazy(async () => {
  const { AudienceScreen } = await import('@/features/studio/screens/AudienceScreen')
  return { default: AudienceScreen }
})
