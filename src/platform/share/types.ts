export interface Share {
  /** Opens the system's share sheet. Closing it is not a failure. */
  text(text: string): Promise<void>
}
