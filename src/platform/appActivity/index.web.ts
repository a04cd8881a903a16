import type { AppActivity } from './types'

export type { AppActivity } from './types'

const isActive = () => document.visibilityState === 'visible'

export const appActivity: AppActivity = {
  isActive,
  onChange: listener => {
    const tell = () => listener(isActive())
    document.addEventListener('visibilitychange', tell)
    return () => document.removeEventListener('visibilitychange', tell)
  },
}
