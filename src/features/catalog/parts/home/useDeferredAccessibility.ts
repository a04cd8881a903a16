import { useEffect } from 'react'
import { screenReader } from '@/platform/screenReader'
import type { DeferredViewport } from '@/rules/catalog/createDeferredViewport'

/** Renders every `DeferredSection` while a screen reader is on. */
export function useDeferredAccessibility(viewport: DeferredViewport) {
  useEffect(() => {
    let asking = true
    void screenReader.isOn().then(on => {
      if (asking) viewport.screenReader(on)
    })
    const stop = screenReader.onChange(on => {
      asking = false
      viewport.screenReader(on)
    })
    return () => {
      asking = false
      stop()
    }
  }, [viewport])
}
