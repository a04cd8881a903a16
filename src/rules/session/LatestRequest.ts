/** Keeps one request alive: a new one cancels the one before it. */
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
