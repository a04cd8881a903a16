export { routeLink as redirectSystemPath } from '@/shell/routeLink'
