/** Fails on every component and hook that React Compiler leaves as it is, since nothing here memoises by hand. */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import path from 'node:path'
import { filesBelow, root } from './prepare.mjs'

const require = createRequire(import.meta.url)
const babel = require('@babel/core')

const skipped = new Set()

function compile(file) {
  const name = path.relative(root, file)
  const logEvent = (_, event) => {
    if (event.kind !== 'CompileError' && event.kind !== 'CompileSkip') return
    const reason = event.detail?.reason ?? event.detail?.options?.reason ?? event.reason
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
}

const GROUND = /^src\/(copy|contract|rules)\//
for (const file of filesBelow('src')) {
  const name = path.relative(root, file).split(path.sep).join('/')
  if (/\.tsx?$/.test(name) && !/\.(test|d)\.tsx?$/.test(name) && !GROUND.test(name)) compile(file)
}
for (const line of skipped) console.error(line)
process.exit(skipped.size ? 1 : 0)
