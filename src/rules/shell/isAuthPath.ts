/** Pages on which a guest is about to sign in and needs no other way to do so. */
export const isAuthPath = (path: string): boolean =>
  /^\/(?:sign-in|sign-up|forgot-password|reset-password)(?:\/|$)/.test(path)
