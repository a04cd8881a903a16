import { backButton } from '../backButton'
import { trackPanel } from '../screenReader/focusCandidates.web'
import { tapGuard } from '../tapGuard'
import type { DialogButton, Dialogs } from './types'

/**
 * The same fonts as in the rest of the app. `system-ui` is not among them, because it is a monospaced font on
 * some machines.
 */
const FONT = '-apple-system,BlinkMacSystemFont,Segoe UI,Roboto,Helvetica,Arial,sans-serif'
/**
 * The huge shadow darkens the page behind the dialog, because the page's cards have the same colour as the
 * dialog.
 */
const CARD = `border:0;border-radius:16px;padding:20px;width:280px;background:#1C1C1E;color:#fff;font:15px/1.4 ${FONT};box-shadow:0 0 0 100vmax #000000b8`
const BUTTON = `border:0;border-radius:10px;padding:12px 14px;min-height:44px;background:#2C2C2E;font:600 15px ${FONT};cursor:pointer`

function createElement<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text: string, style: string) {
  const element = document.createElement(tag)
  element.textContent = text
  element.style.cssText = style
  return element
}

const colour = ({ role }: DialogButton) => (role === 'destructive' ? '#FF6B6B' : '#fff')

export const dialogs: Dialogs = {
  ask: (title, message, buttons) =>
    new Promise(resolve => {
      const dialog = createElement('dialog', '', CARD)
      const heading = createElement('h2', title, 'font-size:17px;margin:0 0 6px')
      const row = createElement('div', '', 'display:flex;flex-direction:column;gap:8px;margin-top:16px')
      const stopTracking = trackPanel(dialog)
      const close = (answer: number | null) => {
        dialog.remove()
        stopTracking()
        stopListening()
        document.removeEventListener('keydown', keepOpen)
        tapGuard.contentChanged()
        resolve(answer)
      }
      buttons.forEach((button, index) => {
        const buttonElement = createElement('button', button.label, `${BUTTON};color:${colour(button)}`)
        buttonElement.addEventListener('click', () => close(index))
        row.append(buttonElement)
      })
      dialog.setAttribute('aria-label', title)
      dialog.addEventListener('cancel', () => close(null))
      /**
       * `backButton` closes the dialog when Escape is released. The browser would close it already when the key
       * is pressed, and the release would then close the sheet below. The whole document listens, because the
       * focus can leave the dialog.
       */
      const keepOpen = (event: KeyboardEvent) => event.key === 'Escape' && event.preventDefault()
      document.addEventListener('keydown', keepOpen)
      const stopListening = backButton.onPress(() => {
        close(null)
        return true
      })
      dialog.append(heading, createElement('p', message, 'margin:0;opacity:.8;overflow-wrap:anywhere'), row)
      document.body.append(dialog)
      dialog.showModal()
      tapGuard.contentChanged()
    }),
}
