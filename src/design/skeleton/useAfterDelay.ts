import { useEffect, useState } from 'react'
import { vordaTheme } from '../vordaTheme'

/** How long content has to load before its skeleton shows. */
export const SKELETON_DELAY_MS = vordaTheme.component.skeleton.base.enabled.motion.delayMs

/** Returns true once the condition has lasted for the delay, and false as soon as it ends. */
export function useAfterDelay(condition: boolean, delay: number = SKELETON_DELAY_MS): boolean {
  const [hasLasted, setHasLasted] = useState(false)
  useEffect(() => {
    if (!condition) return
    const timer = setTimeout(() => setHasLasted(true), delay)
    return () => {
      clearTimeout(timer)
      setHasLasted(false)
    }
  }, [condition, delay])
  return condition && hasLasted
}
