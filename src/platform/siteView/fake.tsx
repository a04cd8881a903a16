import { useEffect, useImperativeHandle } from 'react'
import { View } from 'react-native'
import type { SiteViewProps } from './types'

/**
 * Lets a test act as the website. Contains the latest props of the view, the scripts that the app ran, and
 * how often the app went back.
 */
export const site: { props: SiteViewProps | null; scripts: string[]; steps: number } = {
  props: null,
  scripts: [],
  steps: 0,
}

export function SiteView({ ref, ...props }: SiteViewProps) {
  useEffect(() => void (site.props = props))
  useImperativeHandle(ref, () => ({
    run: script => void site.scripts.push(script),
    goBack: () => void (site.steps += 1),
  }))
  return <View testID={props.testID} accessibilityLabel={props.label} style={props.style} />
}
