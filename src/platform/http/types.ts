export interface Http {
  /**
   * Like `fetch`, but fails with "Network request failed" whenever the connection is lost. On phones, it
   * sends only the cookies in the "Cookie" header and stores none. Browsers also send their stored cookies,
   * unless `credentials` is "omit".
   */
  send(input: string | Request, init: RequestInit): Promise<Response>
}
