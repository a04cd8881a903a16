/** True on the pages for signing in, where the header needs no sign-in button. */
export const isAuthPath = (path: string): boolean =>
  /^\/(?:sign-in|sign-up|forgot-password|reset-password)(?:\/|$)/.test(path)
