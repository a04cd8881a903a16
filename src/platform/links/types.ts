import type { GestureResponderEvent } from 'react-native'

export interface Links {
  /** Opens the address in the app that the system has for it; fails when there is none. */
  open(url: string): Promise<void>
  /** The address that launched the app, or null. */
  initial(): Promise<string | null>
  /** Tells each address that reaches the running app; the answer ends it. */
  onOpen(listener: (url: string) => void): () => void
  /** The address under which browsers and mails open a page of this app, which has the given scheme. */
  toApp(scheme: string, page: string): string
  /** The properties that give a pressable the address of the page it opens, where links have one. */
  anchor(page: string): { href?: string }
  /** Whether the browser opens the pressed link itself, say in a new tab. Otherwise it leaves it to the app. */
  opensItself(event: GestureResponderEvent): boolean
}
