import { parsedJson } from '../parsedJson'
import { recordOf } from '../recordOf'
import { creatorEmbedPath } from './creatorEmbedPath'

const MAX_MESSAGE_LENGTH = 512_000

/** The messages that a creator page can send to the app. */
export type CreatorBridgeMessage =
  | { type: 'ready' | 'verifying' | 'auth-required' | 'verification-error' | 'export-error' }
  | { type: 'history'; back: boolean }
  | { type: 'location'; path: string }
  | { type: 'keyboard'; requestId: number }
  | { type: 'back'; dirty: boolean; requestId: number }
  | { type: 'export'; name: unknown; text: unknown }
  | { type: 'open'; url: string }

/** Reads a message. Returns null when it is unknown or doesn't contain the nonce of the current page load. */
export function parseCreatorBridgeMessage(text: string, nonce: string): CreatorBridgeMessage | null {
  if (text.length > MAX_MESSAGE_LENGTH) return null
  const { type, nonce: messageNonce, ...fields } = recordOf(parsedJson(text)) ?? {}
  if (messageNonce !== nonce) return null
  const { back, dirty, requestId } = fields
  switch (type) {
    case 'ready':
    case 'verifying':
    case 'auth-required':
    case 'verification-error':
    case 'export-error':
      return { type }
    case 'history':
      return typeof back === 'boolean' ? { type, back } : null
    case 'location': {
      const path = creatorEmbedPath(fields.path)
      return path === null ? null : { type, path }
    }
    case 'keyboard':
      return typeof requestId === 'number' ? { type, requestId } : null
    case 'back':
      return typeof dirty === 'boolean' && typeof requestId === 'number' ? { type, dirty, requestId } : null
    case 'export':
      // `creatorTextExport` checks both fields, so that the viewer sees an error if they are invalid.
      return { type, name: fields.name, text: fields.text }
    case 'open':
      return typeof fields.url === 'string' ? { type, url: fields.url } : null
    default:
      return null
  }
}
