/** Resolves after the next frame is drawn, so that a tap shows its effect before long work begins. */
export const afterFrame = () =>
  new Promise<void>(resolve => requestAnimationFrame(() => void setTimeout(resolve)))
