/** The origin of an address that holds nothing else; null when it names a user, a path, a query or a fragment. */
export function bareOrigin({ username, password, pathname, search, hash, origin }: URL): string | null {
  return pathname === '/' && !username && !password && !search && !hash ? origin : null
}
