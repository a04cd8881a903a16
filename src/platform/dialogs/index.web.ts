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

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text: string, style: string) {
  const made = document.createElement(tag)
  made.textContent = text
  made.style.cssText = style
  return made
}

const colour = ({ role }: DialogButton) => (role === 'destructive' ? '#FF6B6B' : '#fff')

export const dialogs: Dialogs = {
  ask: (title, message, buttons) =>
    new Promise(resolve => {
      const dialog = element('dialog', '', CARD)
      const heading = element('h2', title, 'font-size:17px;margin:0 0 6px')
      const row = element('div', '', 'display:flex;flex-direction:column;gap:8px;margin-top:16px')
      const leave = trackPanel(dialog)
      const close = (answer: number | null) => {
        dialog.remove()
        leave()
        tapGuard.contentChanged()
        resolve(answer)
      }
      buttons.forEach((button, index) => {
        const made = element('button', button.label, `${BUTTON};color:${colour(button)}`)
        made.addEventListener('click', () => close(index))
        row.append(made)
      })
      dialog.setAttribute('aria-label', title)
      dialog.addEventListener('cancel', () => close(null))
      dialog.append(heading, element('p', message, 'margin:0;opacity:.8;overflow-wrap:anywhere'), row)
      document.body.append(dialog)
      dialog.showModal()
      tapGuard.contentChanged()
    }),
}
