import { useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { focusCandidates, setInert, restoreFocus } from '../screenReader/focusCandidates.web'
import type { InertPageProps, InertViewProps } from './types'

/**
 * Makes an element inert while it is covered. Otherwise the Tab key would visit everything in the covered
 * element first.
 */
function useInertWhileCovered<Place extends object>(covered: boolean) {
  const place = useRef<Place>(null)
  const left = useRef<readonly HTMLElement[]>([])

  useLayoutEffect(() => {
    const element = place.current
    if (!(element instanceof HTMLElement)) return
    const remember = ({ target }: FocusEvent) => void (left.current = focusCandidates(target))
    element.addEventListener('focusin', remember)
    return () => element.removeEventListener('focusin', remember)
  }, [])
  /** Makes the element inert while it is covered, and restores its focus afterwards. */
  useLayoutEffect(() => {
    const element = place.current
    if (!covered || !(element instanceof HTMLElement)) return
    setInert(element, true)
    return () => {
      setInert(element, false)
      requestAnimationFrame(() => restoreFocus(left.current))
    }
  }, [covered])
  return place
}

export function InertPage({ covered, children }: InertPageProps) {
  return (
    <div ref={useInertWhileCovered<HTMLDivElement>(covered)} style={{ display: 'contents' }}>
      {children}
    </div>
  )
}

export const InertView = ({ covered, ...view }: InertViewProps) => (
  <View ref={useInertWhileCovered<View>(covered)} {...view} />
)
