import type { ReactNode } from 'react'
import { useVorda } from '@/client/useVorda'
import { loadingWord } from './loadingWord'
import { SkeletonGroup } from './SkeletonGroup'
import { useAfterDelay } from './useAfterDelay'

interface SkeletonWhenProps {
  when: boolean
  testID?: string
  children?: ReactNode
}

/** Shows a skeleton once a wait has lasted long enough to need one. */
export function SkeletonWhen({ when, testID, children }: SkeletonWhenProps) {
  const { t } = useVorda()
  if (!useAfterDelay(when)) return null
  return (
    <SkeletonGroup label={loadingWord(t)} testID={testID}>
      {children}
    </SkeletonGroup>
  )
}
