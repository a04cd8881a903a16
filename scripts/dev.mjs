import { installPackages, tool } from './prepare.mjs'
import { startService, startTogether } from './together.mjs'

const BUNDLER = '8081'

installPackages()
startTogether(tool('expo'), ['start', '--port', BUNDLER], { env: { BROWSER: 'none' } })
startService('--app', `http://localhost:${BUNDLER}`)
