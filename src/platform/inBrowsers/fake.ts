export { inBrowsers } from './index'
