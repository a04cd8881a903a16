/** What websites in the app and the servers of pictures have left. The app's own calls use none of it. */
export interface Cookies {
  forget(): void
}
