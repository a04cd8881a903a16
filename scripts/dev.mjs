import { installPackages, tool } from './prepare.mjs'
import { startTogether, startWatchedService } from './together.mjs'

const BUNDLER = '8081'

installPackages()
startTogether(tool('expo'), ['start', '--port', BUNDLER], { env: { BROWSER: 'none' } })
startWatchedService('--app', `http://localhost:${BUNDLER}`)
