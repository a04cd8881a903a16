import type { SiteViewHandle } from '@/platform/siteView'
import { signInPath } from '@/rules/auth/signInPath'
import { createStore } from '@/rules/createStore'
import { creatorBootstrapHeaders } from '@/rules/creator/creatorBootstrapHeaders'
import {
  parseCreatorBridgeMessage,
  type CreatorBridgeMessage,
} from '@/rules/creator/parseCreatorBridgeMessage'
import { creatorCommandScript, type CreatorCommand } from '@/rules/creator/creatorCommandScript'
import { creatorEmbedNavigation } from '@/rules/creator/creatorEmbedNavigation'
import { creatorEmbedPath } from '@/rules/creator/creatorEmbedPath'
import { creatorEmbedRequest } from '@/rules/creator/creatorEmbedRequest'
import { isCreatorLoadAllowed } from '@/rules/creator/isCreatorLoadAllowed'
import { creatorMessageDocument } from '@/rules/creator/creatorMessageDocument'
import { creatorLinkTarget } from '@/rules/creator/creatorLinkTarget'

const READY_TIMEOUT_MS = 30_000
const RESPONSE_TIMEOUT_MS = 2000

const PLATFORM = 'android'

type Action = () => void

interface ToolsState {
  /** Identifies this load of the page. Messages with another nonce are ignored. */
  nonce: string
  /** The first request of the web view, or null while it is being prepared. */
  request: { uri: string; headers: Readonly<Record<string, string>> } | null
  ready: boolean
  failed: boolean
  /** True when the page could not check whether the viewer is signed in. The viewer can then try again. */
  verificationFailed: boolean
  /** The current path, as the page last reported it. */
  location: string
}

export interface CreatorWebsiteServices {
  /** The website's origin. Empty when the build has no website. */
  origin: string
  destination: string
  /** Null for a guest. */
  viewerId: string | null
  allowLoopback: boolean
  uuid: () => string
  cookieLine: () => Promise<string>
  leaveScreen: Action
  refreshSession: Action
  openPage: (path: string) => void
  openBrowser: (url: string) => Promise<unknown>
  /** Asks the viewer whether unsaved changes may be lost. */
  confirmLeave: () => Promise<boolean>
  showFailure: (failure: 'unavailable' | 'exportFailed') => void
  /** Lets the viewer save a text file. Returns false when its name or text is invalid. */
  exportText: (name: unknown, text: unknown, isCurrent: () => boolean) => Promise<boolean>
  /** Called with the path of each page that the viewer opens. */
  onNavigate: (path: string) => void
}

/**
 * Loads a page of the creators' website, exchanges messages with it, and asks the viewer before unsaved
 * changes are lost.
 */
export function createCreatorWebsite(services: CreatorWebsiteServices) {
  const { origin, destination, viewerId, allowLoopback, uuid, confirmLeave, showFailure } = services
  const initialState = (location: string): ToolsState => ({
    nonce: uuid(),
    request: null,
    ready: false,
    failed: false,
    verificationFailed: false,
    location,
  })
  const state = createStore(initialState(destination))
  const update = (changes: Partial<ToolsState>) => state.set({ ...state.get(), ...changes })

  let mounted = false
  // True while the app can ask the page whether it has unsaved changes.
  let isResponsive = false
  // True once the page has been ready. Before that, it can't have unsaved changes.
  let wasReady = false
  // True when the page has reported that it can go back to an earlier page.
  let canStepBack = false
  let siteView: SiteViewHandle | null = null
  // True when the viewer has agreed to leave, so the screen may close without another question.
  let mayClose = false
  let lastTopUrl = ''
  let currentPath = destination
  let readyTimeout: ReturnType<typeof setTimeout> | undefined

  let requestCount = 0
  let pendingLeave: { id: number; action: Action; timer: ReturnType<typeof setTimeout> } | null = null
  let confirming = false

  /** True for events of the current load, until it fails or the screen closes. */
  const isCurrent = (nonce: string) => mounted && !state.get().failed && nonce === state.get().nonce
  const sendCommand = (command: CreatorCommand) =>
    siteView?.run(creatorCommandScript(command, state.get().nonce))

  async function confirm(action: Action) {
    confirming = true
    const agreed = await confirmLeave()
    confirming = false
    if (agreed && mounted) action()
  }

  function clearPendingLeave() {
    clearTimeout(pendingLeave?.timer)
    pendingLeave = null
  }

  /**
   * Completes `leave` when the page has reported whether it has unsaved changes (`dirty`). If there are some,
   * or if the page did not respond, the viewer is asked first.
   */
  function completeLeave(dirty: boolean, id = pendingLeave?.id) {
    if (!pendingLeave || pendingLeave.id !== id) return
    const { action } = pendingLeave
    clearPendingLeave()
    if (!mounted) return
    if (dirty) void confirm(action)
    else action()
  }

  /**
   * Runs `action`, which leaves the page. Before that, checks for unsaved changes, unless the page has never
   * been ready. `type` is "back" when the viewer pressed the back button.
   */
  function leave(action: Action, type: 'back' | 'leave' = 'leave') {
    const isAlreadyAsking = pendingLeave !== null || confirming
    if (isAlreadyAsking) return
    if (!wasReady) return action()
    if (!isResponsive) return void confirm(action)
    const id = ++requestCount
    // If the page doesn't respond in time, it is treated as if it had unsaved changes.
    pendingLeave = { id, action, timer: setTimeout(() => completeLeave(true, id), RESPONSE_TIMEOUT_MS) }
    sendCommand({ type, requestId: id })
  }

  function markNotReady(changes: Partial<ToolsState> = {}) {
    isResponsive = false
    // The page may not respond to a pending `leave` any more, so the viewer is asked.
    completeLeave(true)
    update({ ready: false, ...changes })
  }

  function fail() {
    clearTimeout(readyTimeout)
    markNotReady({ failed: true })
  }

  function setCurrentPath(path: string) {
    currentPath = path
    services.onNavigate(path)
  }

  /**
   * Creates the request with which the web view loads the page. Fails if the page isn't ready in time. Only
   * this load has a time limit: a page that was ready may take any time to check the session again.
   */
  async function prepare() {
    const { nonce } = state.get()
    const request = creatorEmbedRequest({ origin, path: currentPath, viewerId, allowLoopback })
    if (!request) return update({ failed: true })
    let headers: Record<string, string> | null
    try {
      const cookieLine = await services.cookieLine()
      headers = creatorBootstrapHeaders({ cookieLine, viewerId, platform: PLATFORM })
    } catch {
      headers = null // without the session's cookies, the page can't load
    }
    // The viewer may have closed the screen while the cookies were read.
    if (!isCurrent(nonce)) return
    if (!headers) return update({ failed: true })
    lastTopUrl = request.uri
    update({ request: { uri: request.uri, headers } })
    readyTimeout = setTimeout(fail, READY_TIMEOUT_MS)
  }

  function reset() {
    isResponsive = wasReady = canStepBack = false
    clearTimeout(readyTimeout)
    clearPendingLeave()
  }

  function openLink(url: string) {
    const target = creatorLinkTarget(url, origin)
    switch (target?.kind) {
      case 'channels':
        return leave(() => services.openPage('/account/channels'))
      case 'sign-in': {
        const returnTo = `/creator-tools?path=${encodeURIComponent(currentPath)}`
        return leave(() => services.openPage(signInPath(returnTo)))
      }
      case 'navigate':
        return leave(() => sendCommand({ type: 'navigate', path: target.path }))
      case 'browser':
        return void services.openBrowser(target.url).catch(() => mounted && showFailure('unavailable'))
    }
  }

  async function save(name: unknown, text: unknown) {
    const saved = await services.exportText(name, text, () => mounted).catch(() => false)
    if (!saved && mounted) showFailure('exportFailed')
  }

  function handleMessage(message: CreatorBridgeMessage) {
    switch (message.type) {
      case 'ready':
        clearTimeout(readyTimeout)
        isResponsive = wasReady = true
        return update({ ready: true, verificationFailed: false })
      case 'verifying':
        return markNotReady()
      case 'verification-error':
        return markNotReady({ verificationFailed: true })
      case 'auth-required':
        fail()
        return services.refreshSession()
      case 'history':
        canStepBack = message.back
        return
      case 'location':
        update({ location: message.path })
        return setCurrentPath(message.path)
      case 'keyboard':
        // The back button has only closed the page's keyboard, so the viewer stays on the page.
        if (pendingLeave?.id === message.requestId) clearPendingLeave()
        return
      case 'back':
        // The page's response to the command that `leave` has sent.
        return completeLeave(message.dirty, message.requestId)
      case 'export':
        return void save(message.name, message.text)
      case 'export-error':
        return showFailure('exportFailed')
      case 'open':
        return openLink(message.url)
    }
  }

  return {
    get: state.get,
    subscribe: state.subscribe,

    /** Pass this as `ref` to the web view that shows the page. */
    setSiteView: (view: SiteViewHandle | null) => void (siteView = view),

    /** Call when the screen is about to close. `remove` closes it. */
    handleRemoval(remove: Action): void {
      if (mayClose) {
        mayClose = false
        return remove()
      }
      leave(() => {
        mayClose = true
        remove()
      })
    },

    start(): () => void {
      mounted = true
      void prepare()
      return () => {
        mounted = false
        reset()
      }
    },

    /** Reloads the page that the viewer was on, for example after an error. */
    retry(): void {
      reset()
      state.set(initialState(state.get().location))
      void prepare()
    },

    /**
     * Call when the web view is about to load an address. Returns false if it must not. If the address is a
     * page of the website, it becomes the current page.
     */
    handleLoadRequest(nonce: string, address: string, isTopFrame?: boolean): boolean {
      if (!isCurrent(nonce) || !isCreatorLoadAllowed(address, origin, isTopFrame)) return false
      if (isTopFrame === false || creatorEmbedNavigation(address, origin)?.kind !== 'internal') return true
      lastTopUrl = address
      const { pathname, search } = new URL(address)
      const path = creatorEmbedPath(pathname + search)
      if (path !== null) setCurrentPath(path)
      return true
    },

    receiveMessage(nonce: string, text: string, sender: string): void {
      const source = { messageUrl: sender, origin, lastTopUrl, platform: PLATFORM }
      if (!isCurrent(nonce) || !creatorMessageDocument(source)) return
      const message = parseCreatorBridgeMessage(text, nonce)
      const needsResponsivePage =
        message?.type === 'open' || message?.type === 'export' || message?.type === 'export-error'
      if (message && (isResponsive || !needsResponsivePage)) handleMessage(message)
    },

    /**
     * Call when the web view could not load an address. `status` is the HTTP status, or null if the page
     * failed for another reason.
     */
    handleLoadError(nonce: string, address: string, status: number | null): void {
      if (!isCurrent(nonce)) return
      const isPage = address === lastTopUrl || address === state.get().request?.uri
      // HTTP errors count only for the page itself, not for frames in it.
      if (status !== null && (status < 400 || !isPage)) return
      fail()
      const isSessionError = status === 401 || status === 409
      if (isSessionError) services.refreshSession()
    },

    back(): void {
      leave(() => {
        if (canStepBack && siteView && !state.get().failed) return siteView.goBack()
        mayClose = true
        services.leaveScreen()
      }, 'back')
    },

    navigate: (path: string) => leave(() => sendCommand({ type: 'navigate', path })),

    /** Asks the page to check the session again. Call when the app returns to the foreground. */
    resume(): void {
      if (state.get().request && !state.get().failed) sendCommand({ type: 'resume' })
    },

    /**
     * Like `resume`, but covers the page at once. Call when the viewer returns from another screen, where the
     * session may have ended.
     */
    handleRefocus(): void {
      if (!wasReady || state.get().failed) return
      isResponsive = false
      update({ ready: false })
      sendCommand({ type: 'resume' })
    },

    verifyAgain(): void {
      update({ verificationFailed: false })
      sendCommand({ type: 'resume' })
    },
  }
}
