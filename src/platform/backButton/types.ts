export interface BackButton {
  /**
   * Calls `listener` when the back button is pressed. If it returns true, neither older listeners nor the
   * router handle the press. Returns the unsubscribe function.
   */
  onPress(listener: () => boolean): () => void
  /**
   * When the browser would go back from `path`, calls `listener` instead, because the browser would bypass
   * the router. Does nothing on a phone. Returns the unsubscribe function.
   */
  onBrowserBack(path: string, listener: () => void): () => void
  /**
   * Makes the browser ask the viewer before it reloads or closes the app. Does nothing on a phone. Returns a
   * function that turns this off.
   */
  askBeforeReload(): () => void
}
