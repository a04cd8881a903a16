import { focusPanelStart, focusWithoutScroll, trackPanel, saveFocus } from './focusCandidates.web'
import type { ScreenReader, UseScreenReader } from './types'
import { useIsScreenReaderOn } from './useIsScreenReaderOn'

/**
 * How long an announced text stays in the page, so that a screen reader can read it to the end. Then it is
 * removed, because the viewer should not find it while moving through the page.
 */
const KEPT_MS = 7000

/**
 * Invisible live region. Screen readers only announce text that is added to a region which already exists.
 */
const region = document.createElement('div')
region.ariaLive = 'polite'
region.id = 'said'
region.style.cssText = 'position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)'
document.body.append(region)
/** CSS shows the announced text, so that the browser's search in the page doesn't find it. */
const styleElement = document.createElement('style')
styleElement.textContent = '#said p::before { content: var(--said) }'
document.head.append(styleElement)

/** Browsers don't reveal whether a screen reader is on, so `isOn` is always false. */
export const screenReader: ScreenReader = {
  isOn: async () => false,
  onChange: () => () => {},
  focus(view) {
    if (view instanceof HTMLElement) focusWithoutScroll(view)
  },
  announce(text) {
    const paragraph = document.createElement('p')
    paragraph.style.setProperty('--said', JSON.stringify(text.replaceAll('\n', ' ')))
    region.append(paragraph)
    setTimeout(() => paragraph.remove(), KEPT_MS)
  },
  readsAlerts: true,
  trackPanel: panel => (panel instanceof HTMLElement ? trackPanel(panel) : () => {}),
  focusFirst(view) {
    if (view instanceof HTMLElement) focusPanelStart(view)
  },
  saveFocus,
  rootProps: {},
}

export const useScreenReader: UseScreenReader = () => useIsScreenReaderOn(screenReader)
