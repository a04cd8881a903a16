import { buildApp, installPackages, run } from './prepare.mjs'

installPackages()
for (const platform of ['web', 'android']) {
  buildApp(platform)
  buildApp(platform, './bench/floor')
}
run(process.execPath, ['--import', 'tsx', 'bench/main.ts', ...process.argv.slice(2)])
