import type { HostInstance, ViewProps } from 'react-native'

export interface ScreenReader {
  /** True when the person has the phone read the screen aloud. */
  isOn(): Promise<boolean>
  /** Gives the function that stops listening. */
  onChange(listener: (on: boolean) => void): () => void
  /** Goes on reading here. */
  focus(view: HostInstance | null): void
  /** Reads this aloud once, whatever is on the screen. */
  announce(text: string): void
  /** Whether it reads by itself what comes up in the role of an alert. */
  readsAlerts: boolean
  /**
   * Something opens over what is read now; `panel` is all of it, unless the phone gives it a window. The answer tells
   * that it closes: then reading goes on where it was, or near by if that has gone.
   */
  open(panel: object | null): () => void
  /** Begins with a view of what has just opened, which is called after its heading. */
  focusFirst(view: HostInstance | null): void
  /** Remembers where reading is. The answer goes on there, from a button that goes as it is pressed. */
  saveFocus(): () => void
  /** The properties of the view around the whole app. */
  root: ViewProps
}

/** Whether the screen is being read aloud now. Whatever would go away by itself then stays. */
export type UseScreenReader = () => boolean
