import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { loadingWord } from './loadingWord'
import { SkeletonGroup } from './SkeletonGroup'
import { useAfterDelay } from './useAfterDelay'

interface SkeletonWhenProps {
  when: boolean
  testID?: string
  children?: ReactNode
}

/**
 * Shows a skeleton once a wait has lasted long enough to need one. Its place is kept from the start, or what
 * follows it would move when it shows.
 */
export function SkeletonWhen({ when, testID, children }: SkeletonWhenProps) {
  const { t } = useVorda()
  const lasting = useAfterDelay(when)
  if (!when) return null
  return (
    <View aria-hidden={!lasting} style={!lasting && styles.unseen}>
      <SkeletonGroup label={loadingWord(t)} testID={testID}>
        {children}
      </SkeletonGroup>
    </View>
  )
}

const styles = StyleSheet.create({ unseen: { opacity: 0 } })
