/** The path of the sign-in page. `returnTo` is the page from which the viewer opens it. */
export const signInPath = (returnTo: string) => `/sign-in?returnTo=${encodeURIComponent(returnTo)}`
