export type CreatorCommand =
  | { type: 'navigate'; path: string }
  /** Both ask whether the page may be left. */
  | { type: 'back' | 'leave'; requestId: number }
  | { type: 'resume' }

/** Hands the page the nonce that every message of this load has to carry. */
export const creatorNonceScript = (nonce: string) =>
  `window.__vordaCreatorNonce = ${JSON.stringify(nonce)};
window.dispatchEvent(new Event('vorda-creator-bridge'));
true;`

/** Sends the page a command. */
export function creatorBridgeScript(command: CreatorCommand, nonce: string): string {
  const detail = JSON.stringify({ ...command, nonce })
  return `window.dispatchEvent(new CustomEvent('vorda-creator-command', { detail: ${detail} }));
true;`
}
