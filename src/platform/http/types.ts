export interface Http {
  /**
   * Like `fetch`, but sends only the cookies in the "Cookie" header, stores none, and fails with "Network
   * request failed" when the connection is lost. Browsers also send their stored cookies unless `credentials`
   * is "omit".
   */
  send(input: string | Request, init: RequestInit): Promise<Response>
}
