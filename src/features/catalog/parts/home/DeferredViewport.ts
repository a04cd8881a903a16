import { createContext } from 'react'
import type { DeferredViewport as Viewport } from '@/rules/catalog/createDeferredViewport'

/** Tells the sections of a page when they come near the window; without it they are drawn at once. */
export const DeferredViewport = createContext<Viewport | null>(null)
