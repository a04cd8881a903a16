import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLoadingLabel } from './useLoadingLabel'
import { SkeletonGroup } from './SkeletonGroup'
import { useAfterDelay } from './useAfterDelay'

interface SkeletonWhenProps {
  when: boolean
  /** True when nothing follows the skeleton, so that no space is reserved before it shows. */
  last?: boolean
  testID?: string
  children?: ReactNode
}

/**
 * Shows a skeleton after `when` has been true for a short time. Its space is reserved from the start, so that
 * the content below does not move, except if the skeleton is the `last` content.
 */
export function SkeletonWhen({ when, last = false, testID, children }: SkeletonWhenProps) {
  const label = useLoadingLabel()
  const isDelayOver = useAfterDelay(when)
  if (!when || (last && !isDelayOver)) return null
  return (
    <View aria-hidden={!isDelayOver} style={!isDelayOver && styles.unseen}>
      <SkeletonGroup label={label} testID={testID}>
        {children}
      </SkeletonGroup>
    </View>
  )
}

const styles = StyleSheet.create({ unseen: { opacity: 0 } })
