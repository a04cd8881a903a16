/**
 * Fails if React Compiler skips a component or hook, and prints its line and the reason. The code has no manual
 * memoization, so a skipped component would render too often.
 */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import path from 'node:path'
import { filesBelow, fingerprint, root } from './prepare.mjs'

const require = createRequire(import.meta.url)
const babel = require('@babel/core')

/** Returns the line of each component or hook in `file` that React Compiler skips, with the reason. */
function findSkipped(file) {
  const name = path.relative(root, file)
  const skipped = new Set()
  const logEvent = (_, event) => {
    if (event.kind !== 'CompileError' && event.kind !== 'CompileSkip') return
    const reason = event.detail?.reason ?? event.reason
    skipped.add(`${name}:${event.fnLoc?.start.line ?? 0} ${reason}`)
  }
  babel.transformSync(readFileSync(file, 'utf8'), {
    filename: file,
    babelrc: false,
    configFile: false,
    code: false,
    parserOpts: { plugins: ['typescript', ...(file.endsWith('x') ? ['jsx'] : [])] },
    plugins: [
      [
        require.resolve('babel-plugin-react-compiler'),
        { target: '19', panicThreshold: 'none', logger: { logEvent } },
      ],
    ],
  })
  return [...skipped]
}

/**
 * Fingerprints of files that compiled without a problem. They are skipped until they or the compiler change.
 */
const CACHE_FILE = path.join(root, 'node_modules/.cache/compiled')
const cachedHashes = new Set(existsSync(CACHE_FILE) ? readFileSync(CACHE_FILE, 'utf8').split('\n') : [])
const compilerHash = fingerprint(['package-lock.json', 'scripts/checkReactCompiler.mjs'])

const compiledHashes = []
const skipped = []
const FOLDERS_WITHOUT_REACT = /^src\/(copy|contract|rules)\//
for (const file of filesBelow('src')) {
  const name = path.relative(root, file).split(path.sep).join('/')
  if (!/\.tsx?$/.test(name) || /\.(test|d)\.tsx?$/.test(name) || FOLDERS_WITHOUT_REACT.test(name)) continue
  const hash = fingerprint([name], compilerHash)
  const skippedInFile = cachedHashes.has(hash) ? [] : findSkipped(file)
  skipped.push(...skippedInFile)
  if (!skippedInFile.length) compiledHashes.push(hash)
}
mkdirSync(path.dirname(CACHE_FILE), { recursive: true })
writeFileSync(CACHE_FILE, compiledHashes.join('\n'))
for (const line of skipped) console.error(line)
process.exit(skipped.length ? 1 : 0)
