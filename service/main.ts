import { parseArgs } from 'node:util'
import { createService } from './createService'
import { appsByHost, builtApp, bundledApp } from './http/webApp'
import { SAMPLE_ACCOUNTS } from './world/sampleAccounts'

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: process.env.PORT ?? '4400' },
    /** The folder of the built app, or the address of the bundler that serves it. */
    app: { type: 'string', default: 'dist/web' },
    /** The folder of another built app, which the same service gives to those who ask for 127.0.0.1. */
    beside: { type: 'string' },
  },
})

async function main() {
  const firstPort = Number(values.port)
  const app = values.app.startsWith('http') ? bundledApp(values.app) : builtApp(values.app)
  const service = await createService({
    port: firstPort,
    app: values.beside ? appsByHost(app, builtApp(values.beside)) : app,
    onFault: console.error,
  })
  const moved = service.port === firstPort ? '' : ` (port ${firstPort} is taken)`
  const accounts = SAMPLE_ACCOUNTS.map(({ role, email, password }) => `${role} ${email} / ${password}`)
  const beside = values.beside ? ` The app beside it is at http://127.0.0.1:${service.port}.` : ''
  console.log(`VORDA runs at ${service.url}${moved}. Sign in as ${accounts.join(' or ')}.${beside}`)
}

void main()
