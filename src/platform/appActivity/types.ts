export interface AppActivity {
  /** True while the app is in front and takes touches. */
  isActive(): boolean
  /** Tells every change; the answer ends it. */
  onChange(listener: (active: boolean) => void): () => void
}
