export interface BackButton {
  /**
   * Calls `listener` when the back button is pressed. If it returns true, neither older listeners nor the
   * router handle the press. Returns the unsubscribe function.
   */
  onPress(listener: () => boolean): () => void
  /**
   * When the browser's back button is pressed on the page `path`, calls `listener` and stops the browser from
   * going back itself. Does nothing on a phone. Returns the unsubscribe function.
   */
  onBrowserBack(path: string, listener: () => void): () => void
  /**
   * Makes the browser ask the viewer before it reloads or closes the app. Does nothing on a phone. Returns a
   * function that turns this off.
   */
  askBeforeReload(): () => void
}
