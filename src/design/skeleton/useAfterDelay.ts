import { useEffect, useState } from 'react'
import { vordaTheme } from '../vordaTheme'

/** A wait that is shorter shows no skeleton. */
export const SKELETON_DELAY_MS = vordaTheme.component.skeleton.base.enabled.motion.delayMs

/** True once the condition has lasted for the delay, and false again with the condition. */
export function useAfterDelay(condition: boolean, delay: number = SKELETON_DELAY_MS): boolean {
  const [lasted, setLasted] = useState(false)
  useEffect(() => {
    if (!condition) return
    const timer = setTimeout(() => setLasted(true), delay)
    return () => {
      clearTimeout(timer)
      setLasted(false)
    }
  }, [condition, delay])
  return condition && lasted
}
