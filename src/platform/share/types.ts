export interface Share {
  /** Offers the text to other apps. Closing the offer is no failure; having none to make is one. */
  text(text: string): Promise<void>
}
