import { useLocalSearchParams } from 'expo-router'
import { lazy } from 'react'

/** Loaded when it is drawn: few viewers ever make anything. */
const NewChannelScreen = lazy(async () => {
  const { NewChannelScreen: Screen } = await import('@/features/creator/screens/NewChannelScreen')
  return { default: Screen }
})

export default function NewChannelRoute() {
  const { additional } = useLocalSearchParams<'/account/new-channel', { additional?: string }>()
  return <NewChannelScreen additional={additional === '1'} />
}
