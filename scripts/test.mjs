import { readdirSync } from 'node:fs'
import path from 'node:path'
import { hasHermesCompiler, installPackages, root, binPath } from './prepare.mjs'
import { runSteps } from './steps.mjs'

installPackages()

const jest = (...projects) => [binPath('jest'), '--selectProjects', ...projects]

const browserTests = readdirSync(path.join(root, 'tests/web'))
  .filter(name => name.endsWith('.test.ts'))
  .map(name => path.join('tests/web', name))

/** Takes less than a minute. Run these steps before each commit. */
const quick = [
  { name: 'route types', run: [binPath('expo'), 'customize', 'tsconfig.json'] },
  { name: 'unit tests', run: jest('ground', 'app') },
  { name: 'lint', run: [binPath('oxlint'), '--type-aware'], needs: ['route types'] },
  { name: 'types of the Android app', run: [binPath('tsc'), '--noEmit'], needs: ['route types'] },
  {
    name: 'types of the web app, the service and the tests',
    run: [binPath('tsc'), '--noEmit', '-p', 'tsconfig.web.json'],
    needs: ['route types'],
  },
  { name: 'React Compiler', run: ['node', 'scripts/checkReactCompiler.mjs'] },
  { name: 'formatting', run: [binPath('prettier'), '--check', '--cache', '--log-level', 'warn', '.'] },
]

/** The slowest steps come first, so that all steps together take less time. */
const all = [
  { name: 'web app', run: ['node', 'scripts/build.mjs', 'web'], needs: ['route types'] },
  { name: 'gallery', run: ['node', 'scripts/build.mjs', 'web', './gallery'], needs: ['web app'] },
  {
    name: 'browser tests',
    run: ['node', '--import', 'tsx', '--test', '--test-force-exit', '--test-concurrency=2', ...browserTests],
    needs: ['web app', 'gallery'],
  },
  {
    name: hasHermesCompiler ? 'Android bundle' : 'Android bundle without bytecode',
    run: ['node', 'scripts/build.mjs', 'android'],
    needs: ['gallery'],
  },
  ...quick,
  // Runs in a single worker, as each worker would have to compile the sign-in server again.
  { name: 'journeys of the client', run: [...jest('journeys'), '--runInBand', '--forceExit'] },
  { name: 'native project', run: ['node', 'scripts/nativeProject.mjs'], needs: ['route types'] },
]

await runSteps(process.argv.includes('--quick') ? quick : all)
