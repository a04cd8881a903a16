/** Returns the origin of a URL, or null when the URL also has a user, a path, a query or a fragment. */
export function originOfBareUrl({ username, password, pathname, search, hash, origin }: URL): string | null {
  return pathname === '/' && !username && !password && !search && !hash ? origin : null
}
