/** Settles once what is drawn now stands on the screen, so that a tap is answered before long work begins. */
export const afterFrame = () =>
  new Promise<void>(resolve => requestAnimationFrame(() => void setTimeout(resolve)))
