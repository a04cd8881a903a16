export interface Reachability {
  connected: boolean
  /** Null while the system does not know; callers count it as reachable. */
  reachable: boolean | null
}

export interface Network {
  read(): Promise<Reachability>
  onChange(listener: (state: Reachability) => void): () => void
}
