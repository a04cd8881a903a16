import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = path.join(path.dirname(fileURLToPath(import.meta.url)), '..')

/**
 * Returns the path of a package's program. Running it directly instead of with npx ensures that it receives
 * signals.
 */
export const binPath = name => path.join('node_modules', '.bin', name)

/** Keeps Expo from using the network and from sending data about this machine. */
export const quiet = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }

// Some containers set this to "production". metro.config.js would then take `npm run dev` for a release and
// refuse to start.
delete process.env.NODE_ENV

const [major = 0, minor = 0] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`VORDA needs Node 20.19 or later; this is ${process.versions.node}.`)
  process.exit(1)
}

export function* filesBelow(entry) {
  const folder = path.join(root, entry)
  if (!existsSync(folder)) return
  const dirents = readdirSync(folder, { withFileTypes: true, recursive: true })
  for (const dirent of dirents) {
    // Opening a folder on a Mac can add or change this file. The app would then be built again.
    if (!dirent.isFile() || dirent.name === '.DS_Store') continue
    yield path.join(dirent.parentPath ?? dirent.path, dirent.name)
  }
}

/** Returns a hash that changes whenever one of the files does. In `entries`, folders end with "/". */
export function fingerprint(entries, extra = '') {
  const hash = createHash('sha256').update(extra)
  const files = entries.flatMap(entry =>
    entry.endsWith('/') ? [...filesBelow(entry)] : [path.join(root, entry)],
  )
  for (const file of files.sort()) hash.update(path.relative(root, file)).update(readFileSync(file))
  return hash.digest('hex')
}

/**
 * Calls `work` if the current fingerprint, `hash`, differs from the one in `hashFile`. That file is written
 * when `work` has completed.
 */
export function runIfChanged(hashFile, hash, work) {
  const file = path.join(root, hashFile)
  if (existsSync(file) && readFileSync(file, 'utf8') === hash) return
  // The file is deleted first, so that interrupted work runs again the next time.
  rmSync(file, { force: true })
  work()
  mkdirSync(path.dirname(file), { recursive: true })
  writeFileSync(file, hash)
}

/**
 * Returns true if `command` only starts through a shell. On Windows, that is so for npm and the programs that
 * `binPath` returns. Node itself doesn't need a shell, which would split its path at the space in "Program
 * Files".
 */
export const needsShell = command => process.platform === 'win32' && command !== process.execPath

export function runCommand(command, args, env = {}) {
  const { status, error } = spawnSync(command, args, {
    cwd: root,
    env: { ...process.env, ...quiet, ...env },
    stdio: ['ignore', 'inherit', 'inherit'],
    shell: needsShell(command),
  })
  if (error) throw error
  if (status !== 0) process.exit(status ?? 1)
}

/** Installs the packages from the lock file, unless they are up to date. */
export function installPackages() {
  const hashFile = 'node_modules/.installed'
  // `npm install` removes all development packages, such as tsx, if NODE_ENV is "production".
  if (!existsSync(path.join(root, 'node_modules/tsx'))) rmSync(path.join(root, hashFile), { force: true })
  runIfChanged(hashFile, fingerprint(['package-lock.json']), () => {
    console.log('Installing packages …')
    runCommand('npm', ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error'])
    // npm writes this file last. It can fail before and still report success.
    if (!existsSync(path.join(root, 'node_modules/.package-lock.json'))) {
      console.error('npm has not installed all packages. Run this command again.')
      process.exit(1)
    }
  })
}

/**
 * Returns the environment variables that change the built app. `VORDA_KEY_…` is left out, as only Gradle
 * reads the signing key.
 */
const settings = () =>
  JSON.stringify(Object.entries(process.env).filter(([name]) => /^(EXPO_PUBLIC|VORDA(?!_KEY))_/.test(name)))

const SOURCES = [
  'src/',
  'assets/',
  'public/',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
]

/** Generates the Android project again when its sources have changed, as Expo would keep the existing one. */
export function writeNativeProject() {
  const sources = ['app.config.ts', 'plugins/', 'assets/', 'package.json', 'package-lock.json']
  runIfChanged('android/.written', fingerprint(sources, settings()), () => {
    rmSync(path.join(root, 'android'), { recursive: true, force: true })
    runCommand(binPath('expo'), ['prebuild', '--platform', 'android', '--no-install'])
  })
}

/**
 * False on Linux with an ARM processor. For Linux, the compiler for Hermes, the phones' script engine, only
 * exists as an x86-64 program.
 */
export const hasHermesCompiler = process.platform !== 'linux' || process.arch === 'x64'

/** Builds an app into dist/, unless it is up to date. Another folder of `routes` builds another app. */
export function buildApp(platform, routes = './src/routes') {
  const name = routes === './src/routes' ? platform : `${path.basename(routes)}-${platform}`
  const folder = `dist/${name}`
  const sources = [...SOURCES, `${path.normalize(routes)}/`]
  runIfChanged(`${folder}/.built`, fingerprint(sources, settings()), () => {
    console.log(`Building ${name} …`)
    const variant = process.env.VORDA_VARIANT || 'development'
    const env = { ...process.env, ...quiet, CI: '1', VORDA_ROUTES: routes, VORDA_VARIANT: variant }
    const args = ['export', '--platform', platform, '--output-dir', folder]
    if (!hasHermesCompiler) args.push('--no-bytecode')
    const shell = process.platform === 'win32'
    const result = spawnSync(binPath('expo'), args, { cwd: root, env, shell, maxBuffer: Infinity })
    if (result.error) throw result.error
    // Expo writes this file at the end of an export, so an export without it is incomplete.
    const isComplete = existsSync(path.join(root, folder, 'metadata.json'))
    if (result.status === 0 && isComplete) return
    process.stderr.write(Buffer.concat([result.stdout, result.stderr]))
    console.error(`Building ${name} failed.`)
    process.exit(1)
  })
}
