import type { ReactNode, ReactPortal } from 'react'

/** The only function of react-dom that the app uses. The package has no types of its own. */
export function createPortal(children: ReactNode, container: Element): ReactPortal
