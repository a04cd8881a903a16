import type { Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export interface SiteViewHandle {
  /** Runs a script in the page that is shown. */
  run(script: string): void
  /** Goes one step back in the view's own history. */
  goBack(): void
}

/**
 * Shows a website in a session of its own. The website gets nothing from the app but the headers of the first
 * request, and its cookies and cache are not kept.
 */
export interface SiteViewProps {
  ref?: Ref<SiteViewHandle>
  /** Address of the first page. */
  uri: string
  headers: Readonly<Record<string, string>>
  /** Runs in each page before its content loads and again afterwards, but not in frames inside the page. */
  script: string
  /** Called before a page or a frame in it loads; return false to refuse it. `isTopFrame` may be unknown. */
  mayLoad: (address: string, isTopFrame?: boolean) => boolean
  /** `sender` is the address of the page. Some phones only report its origin. */
  onMessage: (text: string, sender: string) => void
  /**
   * Called when a page could not be loaded, or when Android has ended the page's process. `status` is null
   * unless the service sent an HTTP error.
   */
  onFail: (address: string, status: number | null) => void
  label: string
  testID?: string
  style?: StyleProp<ViewStyle>
}
