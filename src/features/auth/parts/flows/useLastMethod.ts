import { useEffect, useState } from 'react'
import type { LoginMethod } from '@/rules/auth/loginMethod'
import { loadLastLoginMethod, peekLastLoginMethod } from './lastLogin'

const LONGEST_MS = 300

/** How this device signed in last; undefined while the buttons that would carry the mark still wait for it. */
export function useLastMethod(wanted: boolean): LoginMethod | null | undefined {
  const [method, setMethod] = useState(peekLastLoginMethod)
  const asks = wanted && method === undefined
  useEffect(() => {
    if (!asks) return
    let open = true
    const settle = (found: LoginMethod | null) => {
      if (open) setMethod(found)
      open = false
    }
    const timer = setTimeout(() => settle(null), LONGEST_MS)
    void loadLastLoginMethod().then(settle)
    return () => {
      open = false
      clearTimeout(timer)
    }
  }, [asks])
  return method
}
