import type { Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export interface SiteViewHandle {
  /** Runs a script in the page that is shown. */
  run(script: string): void
  /** One step back in the view's own history. */
  goBack(): void
}

/**
 * Shows pages of one website in a session of their own: what the first request hands over is all that they know of
 * the app, and nothing of them stays.
 */
export interface SiteViewProps {
  ref?: Ref<SiteViewHandle>
  /** The first request. */
  uri: string
  headers: Readonly<Record<string, string>>
  /** Runs in each page before its content and again after it, in the page itself and not in frames within. */
  script: string
  /** Asked before anything is loaded. It is not always known whether the load is for the whole page. */
  mayLoad: (address: string, isTopFrame?: boolean) => boolean
  /** `sender` is the address of the page, of which some phones tell the origin alone. */
  onMessage: (text: string, sender: string) => void
  /** A document was refused, with its HTTP status, or could not be loaded or kept in memory, which leaves the status null. */
  onFail: (address: string, status: number | null) => void
  label: string
  testID?: string
  style?: StyleProp<ViewStyle>
}
