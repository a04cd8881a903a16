import type { ReactNode } from 'react'
import { useVorda } from '@/client/useVorda'
import { loadingWord } from './loadingWord'
import { SkeletonGroup } from './SkeletonGroup'
import { useAfterDelay } from './useAfterDelay'

/** Shows a skeleton once a wait has lasted long enough to need one. */
export function SkeletonWhen({ when, children }: { when: boolean; children?: ReactNode }) {
  const { t } = useVorda()
  return useAfterDelay(when) ? <SkeletonGroup label={loadingWord(t)}>{children}</SkeletonGroup> : null
}
