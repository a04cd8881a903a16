import { useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { focusCandidates, setInert, restoreFocus } from '../screenReader/focusCandidates.web'
import type { InertPageProps, InertViewProps } from './types'

/**
 * Makes an element inert while it is covered, as the Tab key would otherwise visit everything in it first.
 * Restores the focus afterwards.
 */
function useInertWhileCovered<Instance extends object>(covered: boolean) {
  const pageRef = useRef<Instance>(null)
  const lastCandidates = useRef<readonly HTMLElement[]>([])

  useLayoutEffect(() => {
    const element = pageRef.current
    if (!(element instanceof HTMLElement)) return
    const remember = ({ target }: FocusEvent) => void (lastCandidates.current = focusCandidates(target))
    element.addEventListener('focusin', remember)
    return () => element.removeEventListener('focusin', remember)
  }, [])
  useLayoutEffect(() => {
    const element = pageRef.current
    if (!covered || !(element instanceof HTMLElement)) return
    setInert(element, true)
    return () => {
      setInert(element, false)
      requestAnimationFrame(() => restoreFocus(lastCandidates.current))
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
