/** What somebody else's function says, or `otherwise` where it fails: measurement never fails whoever caused it. */
export function answerOr<Answer>(ask: () => Answer, otherwise: Answer): Answer {
  try {
    return ask()
  } catch {
    return otherwise
  }
}
