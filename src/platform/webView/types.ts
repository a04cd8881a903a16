import type { StyleProp, ViewStyle } from 'react-native'

/**
 * Shows a page of another service. The page has no access to the app, and its cookies and cache are deleted.
 * On phones, data that its scripts store remains, but only the same website can read it. Don't trust the
 * messages, because the viewer may follow a link to another page, which can send messages, too.
 */
export interface PrivateWebViewProps {
  /** The HTML of the first page. */
  html: string
  /** Origin that the first page belongs to. */
  origin: string
  /**
   * Called before the page navigates; return false to refuse it. Android waits at most 250 ms and doesn't ask
   * about submitted forms, and browsers never ask. So also handle `onNavigate` and `onFail`.
   */
  mayLoad: (address: string) => boolean
  onNavigate: (address: string) => void
  onMessage: (text: string) => void
  /**
   * Called when the page itself (not just a picture in it) can't be loaded, or when the phone has ended the
   * page's process, for example while the viewer was in another app.
   */
  onFail: (address: string) => void
  /** Label for screen readers. */
  label: string
  style?: StyleProp<ViewStyle>
}
