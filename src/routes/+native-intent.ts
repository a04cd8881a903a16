import { keepEarlyLinks } from '@/shell/root/routeLink'

export { routeLink as redirectSystemPath } from '@/shell/root/routeLink'
export const legacy_subscribe = keepEarlyLinks()
