export interface Http {
  /**
   * As `fetch`, except that exactly the cookies of the "Cookie" header travel, that none is kept, and that a
   * lost connection always fails with "Network request failed". A browser adds those that it keeps for the
   * address, unless `credentials` is "omit".
   */
  send(input: string | Request, init: RequestInit): Promise<Response>
}
