export type CreatorCommand =
  | { type: 'navigate'; path: string }
  /** `back` and `leave` ask the page whether the viewer may leave it. */
  | { type: 'back' | 'leave'; requestId: number }
  | { type: 'resume' }

/**
 * Returns the script that gives the page its nonce, which every message to the app has to contain. Each page
 * load gets a new one.
 */
export const creatorNonceScript = (nonce: string) =>
  `window.__vordaCreatorNonce = ${JSON.stringify(nonce)};
window.dispatchEvent(new Event('vorda-creator-bridge'));
true;`

export function creatorCommandScript(command: CreatorCommand, nonce: string): string {
  const detail = JSON.stringify({ ...command, nonce })
  return `window.dispatchEvent(new CustomEvent('vorda-creator-command', { detail: ${detail} }));
true;`
}
