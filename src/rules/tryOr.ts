/** Returns the result of `ask`, or `otherwise` when `ask` throws. */
export function tryOr<Answer>(ask: () => Answer, otherwise: Answer): Answer {
  try {
    return ask()
  } catch {
    return otherwise
  }
}
