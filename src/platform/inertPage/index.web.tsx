import { useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { focusPath, hide, restoreFocus } from '../screenReader/focusPath.web'
import type { InertPageProps, InertViewProps } from './types'

/** The Tab key would otherwise walk through all that lies below before it reaches what is on top. */
function useCover<Place extends object>(covered: boolean) {
  const place = useRef<Place>(null)
  const left = useRef<readonly HTMLElement[]>([])

  useLayoutEffect(() => {
    const element = place.current
    if (!(element instanceof HTMLElement)) return
    const remember = ({ target }: FocusEvent) => void (left.current = focusPath(target))
    element.addEventListener('focusin', remember)
    return () => element.removeEventListener('focusin', remember)
  }, [])
  /** Whoever comes back goes on from where they left. */
  useLayoutEffect(() => {
    const element = place.current
    if (!covered || !(element instanceof HTMLElement)) return
    hide(element, true)
    return () => {
      hide(element, false)
      requestAnimationFrame(() => restoreFocus(left.current))
    }
  }, [covered])
  return place
}

export function InertPage({ covered, children }: InertPageProps) {
  return (
    <div ref={useCover<HTMLDivElement>(covered)} style={{ display: 'contents' }}>
      {children}
    </div>
  )
}

export const InertView = ({ covered, ...view }: InertViewProps) => (
  <View ref={useCover<View>(covered)} {...view} />
)
