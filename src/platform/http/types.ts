export interface Http {
  /**
   * As `fetch`, except that exactly the cookies of the "Cookie" header travel, that none is kept, and that a
   * lost connection always fails with "Network request failed".
   */
  send(input: string | Request, init: RequestInit): Promise<Response>
}
