/** The sign-in, for somebody who was on that page of the app. */
export const signInPath = (returnTo: string) => `/sign-in?returnTo=${encodeURIComponent(returnTo)}`
