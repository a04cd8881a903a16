import type { Build } from './types'

export const build: Build = {
  scheme: 'vorda-dev',
  appVariant: 'development',
  testLoopback: true,
  mmp: null,
  runtimeVersion: null,
  apiOrigin: 'http://localhost:4400',
  webOrigin: 'http://localhost:4400',
}
