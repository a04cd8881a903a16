import { parseArgs } from 'node:util'
import { createService } from './createService'
import { appsByHost, builtApp, bundlerProxy, redirectToServicePage } from './http/webApp'
import { SAMPLE_SIGN_INS } from './world/sampleAccounts'

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: process.env.PORT ?? '4400' },
    /**
     * The folder of the built app, or the URL of the bundler that serves it. Not set when the app is
     * installed on a phone.
     */
    app: { type: 'string' },
    /**
     * The folder of another built app, which the same port serves at 127.0.0.1 instead of localhost. `npm run
     * gallery` uses it to serve the gallery and the app together.
     */
    beside: { type: 'string' },
  },
})

function appOf(source: string | undefined) {
  if (!source) return redirectToServicePage
  return source.startsWith('http') ? bundlerProxy(source) : builtApp(source)
}

async function main() {
  const firstPort = Number(values.port)
  const app = appOf(values.app)
  // Phones call the service in this setting themselves, so only the app in the browser needs forwarding.
  const apiOrigin = values.app && process.env.EXPO_PUBLIC_API_ORIGIN?.trim()
  if (apiOrigin && !/^https?:\/\/[^/?#@]+\/?$/.test(apiOrigin)) {
    console.error('EXPO_PUBLIC_API_ORIGIN must be an origin without a path, such as https://api.example.com.')
    process.exit(1)
  }
  const secondAppFolder = values.beside
  const { port, url, showsOtherService } = await createService({
    port: firstPort,
    app: secondAppFolder ? appsByHost(app, builtApp(secondAppFolder)) : app,
    onFault: console.error,
    apiOrigin,
  })
  const portNote = port === firstPort ? '' : ` (port ${firstPort} is taken)`
  const lines = [
    `${values.app ? 'VORDA runs' : 'The service for the phone runs'} at ${url}${portNote}`,
    values.app && `In a phone's size: ${url}/service/phone`,
    secondAppFolder && `The app beside it runs at http://127.0.0.1:${port}`,
    showsOtherService ? `Its data comes from ${apiOrigin}` : `Sign in as ${SAMPLE_SIGN_INS}`,
    !showsOtherService && `Starting states, sent e-mails and network conditions: ${url}/service`,
  ]
  console.log(`\n${lines.filter(Boolean).join('\n')}`)
}

// Uploaded files are deleted on the `exit` event. A signal would end the process without this event, so
// `process.exit` is called here.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit())

void main()
