import { createContext } from 'react'
import type { DeferredViewport as Viewport } from '@/rules/catalog/createDeferredViewport'

/** Tells each `DeferredSection` when it is near the window. Without a provider, sections render at once. */
export const DeferredViewport = createContext<Viewport | null>(null)
