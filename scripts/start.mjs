import { buildApp, installPackages } from './prepare.mjs'
import { startService } from './processes.mjs'

installPackages()
buildApp('web')
startService('--app', 'dist/web')
