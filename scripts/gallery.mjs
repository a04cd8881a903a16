import { buildApp, installPackages } from './prepare.mjs'
import { startService } from './together.mjs'

/**
 * The kit in every state and the studio, as a small app of its own over the same sources. The app itself runs beside
 * it, with the same service behind both.
 */
installPackages()
buildApp('web')
buildApp('web', './gallery')
startService('--app', 'dist/gallery-web', '--beside', 'dist/web', '--port', process.env.PORT ?? '4420')
