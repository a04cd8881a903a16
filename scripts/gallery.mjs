import { buildApp, installPackages } from './prepare.mjs'
import { startService } from './together.mjs'

/** The kit in every state, as a small app of its own over the same sources. */
installPackages()
buildApp('web', './gallery')
startService('--app', 'dist/gallery-web', '--port', '4420')
