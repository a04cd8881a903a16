import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLoadingWord } from './useLoadingWord'
import { SkeletonGroup } from './SkeletonGroup'
import { useAfterDelay } from './useAfterDelay'

interface SkeletonWhenProps {
  when: boolean
  /** Nothing follows it, so it is drawn no earlier than it shows. */
  last?: boolean
  testID?: string
  children?: ReactNode
}

/**
 * Shows a skeleton once a wait has lasted long enough to need one. Its place is kept from the start, or what
 * follows it would move when it shows.
 */
export function SkeletonWhen({ when, last = false, testID, children }: SkeletonWhenProps) {
  const loading = useLoadingWord()
  const lasting = useAfterDelay(when)
  if (!when || (last && !lasting)) return null
  return (
    <View aria-hidden={!lasting} style={!lasting && styles.unseen}>
      <SkeletonGroup label={loading} testID={testID}>
        {children}
      </SkeletonGroup>
    </View>
  )
}

const styles = StyleSheet.create({ unseen: { opacity: 0 } })
