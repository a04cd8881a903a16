export interface Reachability {
  connected: boolean
  /** Null while the system does not know. */
  reachable: boolean | null
}

export interface Network {
  /** False when the device knows that it is offline. */
  isOnline(): Promise<boolean>
  /**
   * Calls `listener` when the connection is back, and on phones also when the network changes while online.
   * Returns the unsubscribe function.
   */
  onReconnect(listener: () => void): () => void
}
