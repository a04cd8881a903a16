export interface Http {
  /** As `fetch`, except that exactly the cookies of the "Cookie" header travel, and none is kept. */
  send(input: string | Request, init: RequestInit): Promise<Response>
}
