import { buildApp } from './prepare.mjs'

/** The platform, and optionally a folder of routes for another app than the main one. */
const [platform, routes] = process.argv.slice(2)
buildApp(platform, routes)
