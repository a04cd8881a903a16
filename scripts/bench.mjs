import { buildApp, installPackages, runCommand } from './prepare.mjs'

const args = process.argv.slice(2)

installPackages()
if (!args.includes('--help')) {
  for (const platform of ['web', 'android']) {
    buildApp(platform)
    buildApp(platform, './bench/floor')
  }
}
runCommand(process.execPath, ['--import', 'tsx', 'bench/main.ts', ...args])
