export interface AppleIdentity {
  identityToken: string | null
  /** Tells the service's own agreement with Apple who agreed. */
  authorizationCode: string | null
  /** Given at the first sign-in alone. */
  givenName: string | null
  familyName: string | null
}

/** The sheet with which some phones sign in with Apple themselves. */
export interface AppleSheet {
  isAvailable(): Promise<boolean>
  /** Asks for the name and the email. Null when the person closes the sheet. */
  ask(nonce: string): Promise<AppleIdentity | null>
}
