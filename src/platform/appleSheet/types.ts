export interface AppleIdentity {
  identityToken: string | null
  /** With this code, the service gets its own authorization from Apple. */
  authorizationCode: string | null
  /** Apple sends the names only at the first sign-in. */
  givenName: string | null
  familyName: string | null
}

/** The system's own sheet for signing in with Apple, which some phones have. */
export interface AppleSignInSheet {
  isAvailable(): Promise<boolean>
  /** Asks Apple for the viewer's name and e-mail address. Returns null when the viewer closes the sheet. */
  signIn(nonce: string): Promise<AppleIdentity | null>
}
