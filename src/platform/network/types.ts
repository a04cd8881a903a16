export interface Reachability {
  connected: boolean
  /** Null while the system does not know. */
  reachable: boolean | null
}

export interface Network {
  /** False when the device knows that it has no connection. */
  isOnline(): Promise<boolean>
  /** Tells when the connection is back; the answer ends it. */
  onReconnect(listener: () => void): () => void
}
