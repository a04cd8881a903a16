import { useEffect } from 'react'
import { screenReader } from '@/platform/screenReader'
import type { DeferredViewport } from '@/rules/catalog/createDeferredViewport'

/** Renders every `DeferredSection` while a screen reader is on. */
export function useDeferredAccessibility(viewport: DeferredViewport) {
  useEffect(() => {
    let isCurrent = true
    void screenReader.isOn().then(on => {
      if (isCurrent) viewport.screenReader(on)
    })
    const unsubscribe = screenReader.onChange(on => {
      isCurrent = false // if `isOn` resolves after this change, its result is outdated
      viewport.screenReader(on)
    })
    return () => {
      isCurrent = false
      unsubscribe()
    }
  }, [viewport])
}
