import { buildApp } from './prepare.mjs'

/** The platform, and the folder of routes when it is not the app's own. */
const [platform, routes] = process.argv.slice(2)
buildApp(platform, routes)
