import type { StyleProp, ViewStyle } from 'react-native'

/**
 * Shows a page of another service in a session of its own, which knows nothing of the app and leaves neither
 * cookies nor a cache. On a phone, what a website stores by script stays with that website. From the page to
 * the app go plain texts, which any page that it leads to can send too.
 */
export interface PrivateWebViewProps {
  /** The whole first page. */
  html: string
  /** The website that the first page counts as part of. */
  origin: string
  /**
   * Asked before the page leads anywhere. Android waits a quarter of a second for the answer, does not ask for
   * a form that is sent, and a browser never asks, so the other events count too.
   */
  mayLoad: (address: string) => boolean
  onMove: (address: string) => void
  onMessage: (text: string) => void
  /**
   * The page itself, not merely a picture in it, could not be loaded, or the phone has ended it. That happens while
   * somebody is in another app, such as the one that confirms who they are.
   */
  onFail: (address: string) => void
  /** What a screen reader calls the page. */
  label: string
  style?: StyleProp<ViewStyle>
}
