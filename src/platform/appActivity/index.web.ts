import type { AppActivity } from './types'

export type { AppActivity } from './types'

const isActive = () => document.visibilityState === 'visible'

function onChange(listener: (active: boolean) => void) {
  const tell = () => listener(isActive())
  document.addEventListener('visibilitychange', tell)
  return () => document.removeEventListener('visibilitychange', tell)
}

export const appActivity: AppActivity = {
  isActive,
  onChange,
  onForeground: listener => onChange(active => active && listener()),
}
