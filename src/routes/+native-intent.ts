export { routeLink as redirectSystemPath } from '@/shell/root/routeLink'
