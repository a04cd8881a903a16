import { buildApp, installPackages } from './prepare.mjs'
import { startService } from './processes.mjs'

/**
 * Builds the gallery, a separate app from the same sources that shows all components and the studio. Starts
 * it together with the app, with one service for both.
 */
installPackages()
buildApp('web')
buildApp('web', './gallery')
startService('--app', 'dist/gallery-web', '--beside', 'dist/web', '--port', process.env.PORT ?? '4420')
