import type { GestureResponderEvent } from 'react-native'

export interface Links {
  /** Opens the address in the system's app for it. Fails when there is none. */
  open(url: string): Promise<void>
  /** The address that launched the app, or null. */
  initial(): Promise<string | null>
  /** Calls `listener` with each link that opens while the app runs. Returns the unsubscribe function. */
  onOpen(listener: (url: string) => void): () => void
  /**
   * Returns the address that opens `page` in this app from a browser or an e-mail. `scheme` is the app's URL
   * scheme.
   */
  appUrl(scheme: string, page: string): string
  /** Props that make a pressable a real link to `page` in browsers. */
  hrefProps(page: string): { href?: string }
  /**
   * Returns true when the browser opens the pressed link itself, for example in a new tab. Otherwise it
   * cancels the browser's navigation, and the app has to open the page.
   */
  leaveToBrowser(event: GestureResponderEvent): boolean
}
