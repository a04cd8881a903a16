export interface AppActivity {
  /** True while the app is in front and takes touches. */
  isActive(): boolean
  /** Tells every change; the answer ends it. */
  onChange(listener: (active: boolean) => void): () => void
  /** Tells when the app comes back from the background; a glance at the system's own panels is none. */
  onForeground(listener: () => void): () => void
}
