/**
 * Checks imports between the folders of src/: a folder imports only from itself and from those before it in
 * `LAYERS`.
 */
import path from 'node:path'

const GROUND = ['settings', 'copy', 'contract', 'rules']
const LAYERS = [...GROUND, 'platform', 'client', 'design', 'frame', 'features', 'shell', 'routes']
const PURE_PACKAGES = new Set(['zod'])

/** Packages that don't access the device, so all folders but those in `GROUND` may import them. */
const FREE =
  /^(react|react-native|expo-router|expo-blur|expo-status-bar|react-native-(svg|reanimated|worklets|gesture-handler|keyboard-controller|safe-area-context)|@tanstack\/react-query|better-auth|@better-auth\/expo|xstate|@xstate\/react|zod)(\/|$)/

const layerOf = file => LAYERS.find(folder => folder === file.split(/[/.]/)[0])

/** Returns what is wrong with a file's import, or null. `file` is relative to src/. */
export function layerFault(file, source) {
  const from = layerOf(file)
  if (!from) return `${file} is in no folder that lint/layers.mjs lists`

  const inside = source.startsWith('.')
    ? path.posix.join(path.posix.dirname(file), source)
    : source.match(/^@\/(.*)/)?.[1]
  if (inside === undefined) {
    if (GROUND.includes(from))
      return PURE_PACKAGES.has(source)
        ? null
        : `${from}/ has only pure functions: take ${source} as an argument`
    const forTests = file.includes('/fixtures/') && source.startsWith('@testing-library/')
    return from === 'platform' || forTests || FREE.test(source) ? null : `only platform/ may import ${source}`
  }

  const to = layerOf(inside)
  if (!to) return `${source} is in no folder that lint/layers.mjs lists`
  if (LAYERS.indexOf(to) > LAYERS.indexOf(from)) return `${from}/ must not import ${to}/`
  if (to !== 'features') return null

  const [, feature, folder, ...rest] = inside.split('/')
  if (from === 'features' && file.split('/')[1] === feature) return null
  if (folder === 'screens')
    return from === 'routes' || from === 'shell'
      ? null
      : 'only routes/ may import a screen: navigate to its address'
  return rest.length ? `${feature}/${folder}/ is private to ${feature}` : null
}

export const layers = {
  create(context) {
    const file = path.relative(path.join(context.cwd, 'src'), context.filename).split(path.sep).join('/')
    if (file.startsWith('..') || /\.test\.tsx?$/.test(file)) return {}
    const check = node => {
      const fault = typeof node.source?.value === 'string' ? layerFault(file, node.source.value) : null
      if (fault) context.report({ node, message: fault })
    }
    return {
      ImportDeclaration: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      ImportExpression: check,
    }
  },
}
