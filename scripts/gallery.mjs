import { buildApp, installPackages } from './prepare.mjs'
import { startService } from './processes.mjs'

// Builds the gallery, a separate app from the same sources that shows all components and the studio. Then
// starts one service that serves both the gallery and the app.
installPackages()
buildApp('web')
buildApp('web', './gallery')
startService('--app', 'dist/gallery-web', '--beside', 'dist/web', '--port', process.env.PORT ?? '4420')
