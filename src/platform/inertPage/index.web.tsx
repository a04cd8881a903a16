import { useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { focusCandidates, setInert, restoreFocus } from '../screenReader/focusCandidates.web'
import type { InertPageProps, InertViewProps } from './types'

/**
 * Makes an element inert while it is covered. Otherwise the Tab key would visit everything in the covered
 * element first.
 */
function useInertWhileCovered<Instance extends object>(covered: boolean) {
  const pageRef = useRef<Instance>(null)
  const lastFocused = useRef<readonly HTMLElement[]>([])

  useLayoutEffect(() => {
    const element = pageRef.current
    if (!(element instanceof HTMLElement)) return
    const remember = ({ target }: FocusEvent) => void (lastFocused.current = focusCandidates(target))
    element.addEventListener('focusin', remember)
    return () => element.removeEventListener('focusin', remember)
  }, [])
  /** Makes the element inert while it is covered, and restores its focus afterwards. */
  useLayoutEffect(() => {
    const element = pageRef.current
    if (!covered || !(element instanceof HTMLElement)) return
    setInert(element, true)
    return () => {
      setInert(element, false)
      requestAnimationFrame(() => restoreFocus(lastFocused.current))
    }
  }, [covered])
  return pageRef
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
