import type { ReactNode, ReactPortal } from 'react'

/** What the browser's windows use of the package, which comes without types. */
export function createPortal(children: ReactNode, container: Element): ReactPortal
