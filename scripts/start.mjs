import { buildApp, installPackages } from './prepare.mjs'
import { startService } from './together.mjs'

installPackages()
buildApp('web')
startService('--app', 'dist/web')
