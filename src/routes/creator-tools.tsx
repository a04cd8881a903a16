import { useLocalSearchParams } from 'expo-router'
import { lazy } from 'react'

/** Loaded when it is drawn: few viewers ever make anything. */
const CreatorToolsScreen = lazy(async () => {
  const { CreatorToolsScreen: Screen } = await import('@/features/creator/screens/CreatorToolsScreen')
  return { default: Screen }
})

export default function CreatorToolsRoute() {
  const { path } = useLocalSearchParams<'/creator-tools', { path?: string }>()
  return <CreatorToolsScreen path={path} />
}
