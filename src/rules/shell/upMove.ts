import { tryOr } from '../tryOr'
import { withoutQuery } from './upTarget'

/** A route in the router's state. The name of a route group is in parentheses. */
export type StackRoute = Readonly<{
  name: string
  params?: object
  state?: Readonly<{ index?: number; routes: readonly Readonly<{ name: string }>[] }>
}>

export type StackState = Readonly<{ index: number; routes: readonly StackRoute[] }>

/** How to leave a page: dismiss `count` screens and then switch to `tab`, or replace the page. */
type UpMove = Readonly<{ move: 'dismiss'; count: number; tab?: string }> | Readonly<{ move: 'replace' }>

const TAB_PATHS = new Set(['/', '/library', '/clips'])

const isGroup = ({ name }: StackRoute) => name.startsWith('(') && name.endsWith(')')

const paramOf = ({ params = {} }: StackRoute, name: string): unknown =>
  Object.hasOwn(params, name) ? Reflect.get(params, name) : undefined

function activeTab(group: StackRoute): string {
  const { state } = group
  const name = state ? state.routes[state.index ?? 0]?.name : paramOf(group, 'screen')
  return typeof name === 'string' && name !== 'index' ? name : ''
}

/** Returns one segment of the route's name, with `[name]` replaced by the parameter's value. */
function filledSegment(route: StackRoute, segment: string): string {
  const [, dots, name] = /^\[(\.{3})?(.+)\]$/.exec(segment) ?? []
  if (!name) return segment
  const value = paramOf(route, name) ?? ''
  if (!dots) return encodeURIComponent(String(value))
  return Array.isArray(value) ? value.join('/') : String(value)
}

/** The path of a route in the app, without its query. */
export function routePath(route: StackRoute): string {
  if (isGroup(route)) return `/${activeTab(route)}`
  const segments = route.name.replace(/(?:^|\/)index$/, '').split('/')
  return `/${segments.map(segment => filledSegment(route, segment)).join('/')}`.replace(/(?!^)\/+$/, '')
}

/** The path of the screen below the current one. */
export function openerPath(stack: StackState | null | undefined): string | null {
  const routeBelow = stack?.routes[stack.index - 1]
  return routeBelow ? routePath(routeBelow) : null
}

/**
 * Decodes a path, so that different escapes of one path compare equal. Malformed escapes stay as they are.
 */
const decodedPath = (path: string): string => tryOr(() => decodeURI(withoutQuery(path)), withoutQuery(path))

/** Returns how the current page goes up to `target`, depending on whether `target` is still open below it. */
export function upMove(stack: StackState | null | undefined, target: string): UpMove {
  const targetPath = decodedPath(target)
  const isTarget = (route: StackRoute) => decodedPath(routePath(route)) === targetPath
  /** All tabs are in one route group, which can switch to `target`. */
  const holdsTarget = (route: StackRoute) => TAB_PATHS.has(targetPath) && isGroup(route)

  const routesBelow = stack?.routes.slice(0, stack.index) ?? []
  const index = routesBelow.findLastIndex(route => isTarget(route) || holdsTarget(route))
  const route = routesBelow[index]
  if (!route) return { move: 'replace' }
  const count = routesBelow.length - index
  return isTarget(route) ? { move: 'dismiss', count } : { move: 'dismiss', count, tab: target }
}
