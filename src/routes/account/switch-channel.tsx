import { lazy } from 'react'

/** Loaded when it is drawn: few viewers ever make anything. */
export default lazy(async () => {
  const { ChannelsScreen } = await import('@/features/creator/screens/ChannelsScreen')
  return { default: ChannelsScreen }
})
