/** Keeps at most one request running: `begin` aborts the request before it. */
export class LatestRequest {
  current: AbortController | null = null

  begin() {
    this.current?.abort()
    this.current = new AbortController()
    return this.current
  }

  cancel() {
    this.current?.abort()
    this.current = null
  }
}
