/**
 * Reports code that opens a page or a dialog, or leaves the app, after waiting for a response. The viewer may
 * have gone to another page by then, so such code must first check whether its page is still open.
 */
import { existsSync, readFileSync } from 'node:fs'
import path from 'node:path'

const NAVIGATION_CALL =
  /\b(goTo|router\.(back|dismiss\w*|navigate|push|replace)|(links|device)\.open|share\.text|dialogs\.ask)\(/
const MESSAGE =
  'The viewer may have left the page in the meantime: put this into `ifStillHere` of useAction() or rememberPage().'

function functionAround(node) {
  let around = node.parent
  while (around && !/Function/.test(around.type)) around = around.parent
  return around
}

/** Returns the name of a function, or of the variable that holds it. */
const nameOf = node =>
  node?.id?.name ?? (node?.parent?.type === 'VariableDeclarator' ? node.parent.id.name : undefined)

const isPromiseHandler = ({ type, callee }) =>
  type === 'CallExpression' && ['then', 'catch', 'finally'].includes(callee.property?.name)

/** Returns true if the function `name`, which `file` exports, opens a page or a dialog, or leaves the app. */
function navigatesIn(file, name) {
  const found = [`${file}.ts`, `${file}.tsx`].find(one => existsSync(one))
  if (!found) return false
  const [, after = ''] = readFileSync(found, 'utf8').split(
    new RegExp(`export (?:(?:async )?function|const) ${name}\\b`),
  )
  return NAVIGATION_CALL.test(after.split(/\n(?=[^\s}])/, 1)[0])
}

export const lateNavigation = {
  create(context) {
    const { filename, cwd, sourceCode } = context
    if (/\.test\.tsx?$/.test(filename)) return {}
    // Maps the name of an imported or local function to a check. The check returns true if calling the
    // function opens a page or a dialog, or leaves the app.
    const names = new Map()
    const waits = []
    // The calls in this file. A function that is passed by name to `then`, `catch` or `finally` counts as
    // called.
    const calls = []

    const navigates = ({ callee }) =>
      NAVIGATION_CALL.test(`${sourceCode.getText(callee)}(`) || names.get(callee.name)?.()
    const isLate = ({ node, handed }) => {
      const around = functionAround(node)
      if (handed || (around && isPromiseHandler(around.parent))) return true
      const isBefore = wait => wait.end <= node.end && !(wait.start < node.start && wait.end === node.end)
      return waits.some(wait => functionAround(wait) === around && isBefore(wait))
    }

    return {
      ImportDeclaration({ source: { value: from }, specifiers }) {
        if (!/^(@\/|\.)/.test(from)) return
        const file = from.startsWith('.')
          ? path.resolve(path.dirname(filename), from)
          : path.join(cwd, 'src', from.slice(2))
        for (const { local, imported } of specifiers)
          if (imported) names.set(local.name, () => navigatesIn(file, imported.name))
      },
      AwaitExpression: node => void waits.push(node),
      CallExpression(node) {
        calls.push({ node, callee: node.callee })
        if (isPromiseHandler(node))
          for (const callee of node.arguments)
            if (callee.type === 'Identifier') calls.push({ node: callee, callee, handed: true })
      },
      'Program:exit'() {
        for (let known = -1; known < names.size;) {
          known = names.size
          for (const call of calls) {
            const name = nameOf(functionAround(call.node))
            if (name && navigates(call) && !isLate(call)) names.set(name, () => true)
          }
        }
        for (const call of calls)
          if (navigates(call) && isLate(call)) context.report({ node: call.node, message: MESSAGE })
      },
    }
  },
}
