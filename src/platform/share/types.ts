export interface Share {
  /** Opens the system's share sheet. Also resolves when the viewer closes the sheet without sharing. */
  text(text: string): Promise<void>
}
