import type { HostInstance } from 'react-native'

export interface ScreenReader {
  /** True when the person has the phone read the screen aloud. */
  isOn(): Promise<boolean>
  /** Gives the function that stops listening. */
  onChange(listener: (on: boolean) => void): () => void
  /** Goes on reading here. */
  focus(view: HostInstance | null): void
  /** Reads this aloud once, whatever is on the screen. */
  say(text: string): void
  /** Whether it reads by itself what comes up in the role of an alert. */
  readsAlerts: boolean
}

/** Whether the screen is being read aloud now. Whatever would go away by itself then stays. */
export type UseScreenReader = () => boolean
