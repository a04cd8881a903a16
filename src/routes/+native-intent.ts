import { routedLink } from '@/rules/attribution/routedLink'

/** Asked by the router before it opens a link from outside. */
export const redirectSystemPath = ({ path, initial }: { path: string; initial: boolean }) =>
  routedLink(path, initial)
