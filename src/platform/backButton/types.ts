export interface BackButton {
  /**
   * Calls `listener` at each press, unless a newer listener has returned true. Returning true also keeps the
   * press from the router. Returns the unsubscribe function.
   */
  onPress(listener: () => boolean): () => void
  /**
   * Calls `listener` instead of letting the browser go back from `path`, as the browser would bypass the
   * router. Does nothing on a phone. Returns the unsubscribe function.
   */
  onBrowserBack(path: string, listener: () => void): () => void
  /**
   * Makes the browser ask before it reloads or closes the app. Does nothing on a phone. Returns the function
   * that ends this.
   */
  askBeforeReload(): () => void
}
