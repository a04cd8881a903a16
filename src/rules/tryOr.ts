/** What is answered, or `otherwise` where the question itself fails. */
export function tryOr<Answer>(ask: () => Answer, otherwise: Answer): Answer {
  try {
    return ask()
  } catch {
    return otherwise
  }
}
