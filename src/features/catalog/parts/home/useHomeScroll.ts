import { useEffect, useRef, useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { createDeferredViewport } from '@/rules/catalog/createDeferredViewport'
import { useBannerVisibility } from './useBannerVisibility'
import { useDeferredAccessibility } from './useDeferredAccessibility'

/** The header gets a solid background once the page is scrolled further than this, in points. */
const SCROLLED_PT = 8

/**
 * Approximate number of shelves in the window before scrolling. Header and hero are 560 points high, and a
 * shelf 250.
 */
const shelvesInSight = (height: number) => Math.max(1, Math.ceil((height - 560) / 250))

interface HomeScrollOptions {
  /** Called at each scroll event while the page is scrolled further than `SCROLLED_PT`. */
  onScrolled: () => void
}

/** Tracks how the viewer scrolls the home screen. `viewport` decides which of its sections may render. */
export function useHomeScroll({ onScrolled }: HomeScrollOptions) {
  const { height } = useWindowDimensions()
  const { visible: isHeroVisible, onScrollOffset, onBannerLayout } = useBannerVisibility()
  const [isScrolled, setIsScrolled] = useState(false)
  const [isDragging, setIsDragging] = useState(false)
  const [viewport] = useState(() => createDeferredViewport(height, shelvesInSight(height)))
  const scrollOffset = useRef(0)
  useDeferredAccessibility(viewport)

  useEffect(() => viewport.move(scrollOffset.current, height), [viewport, height])

  function handleScroll(y: number) {
    onScrollOffset(y)
    scrollOffset.current = y
    viewport.move(y, height)
    setIsScrolled(y > SCROLLED_PT)
    // Once the viewer scrolls, the sections no longer wait for each other.
    if (y > SCROLLED_PT) {
      onScrolled()
      viewport.allowAll()
    }
  }

  function handleDrag(dragging: boolean) {
    setIsDragging(dragging)
    viewport.allowAll()
  }

  return { viewport, isHeroVisible, isScrolled, isDragging, onBannerLayout, handleScroll, handleDrag }
}
