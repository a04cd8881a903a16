export interface Links {
  /** Opens the address in the app that the system has for it; fails when there is none. */
  open(url: string): Promise<void>
  /** The address that launched the app, or null. */
  initial(): Promise<string | null>
  /** Tells each address that reaches the running app; the answer ends it. */
  onOpen(listener: (url: string) => void): () => void
  /** The address under which browsers and mails open a page of this app, which has the given scheme. */
  toApp(scheme: string, page: string): string
}
