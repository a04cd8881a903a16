export { onlyInBrowsers } from './index'
