export interface AppleIdentity {
  identityToken: string | null
  /** The service exchanges this code for its own authorization with Apple. */
  authorizationCode: string | null
  /** Apple sends the names only at the first sign-in. */
  givenName: string | null
  familyName: string | null
}

/** The system's own sheet for signing in with Apple, which some phones have. */
export interface AppleSheet {
  isAvailable(): Promise<boolean>
  /** Asks for the name and e-mail address. Returns null when the viewer closes the sheet. */
  signIn(nonce: string): Promise<AppleIdentity | null>
}
