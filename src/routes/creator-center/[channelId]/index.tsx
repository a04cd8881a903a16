import { lazy } from 'react'

/** Loaded when it is drawn: the layout shows the creator center on the web in its place. */
export default lazy(async () => {
  const { WorkListScreen } = await import('@/features/studio/screens/WorkListScreen')
  return { default: WorkListScreen }
})
