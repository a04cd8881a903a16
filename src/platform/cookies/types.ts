/** Cookies from websites in web views and from picture servers. The app's own requests don't send them. */
export interface Cookies {
  clear(): void
}
