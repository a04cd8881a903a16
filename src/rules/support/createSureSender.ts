interface Sending<Sent> {
  /** Tells one text from another. */
  text: string
  /** What was there before; null while nobody knows. */
  known: readonly Sent[] | null
  send(): Promise<Sent>
  /** All that is there now and says the same. */
  alike(): Promise<readonly Sent[]>
}

/**
 * For a service that takes a text as often as it comes: when an answer is lost, the text is looked for before
 * anybody hears of a failure, and again before it is sent anew.
 */
export function createSureSender<Sent extends Readonly<{ id: string }>>(
  isUnanswered: (failure: unknown) => boolean,
) {
  let doubt: Pick<Sending<Sent>, 'text' | 'known'> | null = null

  async function arrived({ alike }: Sending<Sent>): Promise<Sent | undefined> {
    const known = doubt?.known
    if (!known) return undefined
    return (await alike()).find(({ id }) => known.every(one => one.id !== id))
  }

  return async (sending: Sending<Sent>): Promise<Sent> => {
    const { text, known } = sending
    if (doubt?.text !== text) doubt = null
    let sent = await arrived(sending)
    if (!sent) {
      try {
        sent = await sending.send()
      } catch (failure) {
        if (!isUnanswered(failure)) throw failure
        doubt ??= { text, known }
        sent = await arrived(sending).catch(() => undefined) // the first failure is the one to tell of
        if (!sent) throw failure
      }
    }
    doubt = null
    return sent
  }
}
