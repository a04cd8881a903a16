import { useEffect, useState } from 'react'
import { putRead } from '@/client/load/putRead'
import { readPath } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import type { AnswerOf } from '@/contract/endpoints'
import { useAction } from '@/design/pieces/useAction'
import { keepWatchingDecided, rememberKeepWatchingDecided } from '../keepWatchingMemory'
import { setKeepWatching } from '../setKeepWatching'

/** Whether later episodes are rented without a question. `onDecided` hears that the viewer has answered. */
export function useKeepWatchingChoice(settings: AnswerOf<'rentalSettings'> | null, onDecided: () => void) {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? ''
  const { busy, error, run } = useAction()
  /** Whoever has answered once is not asked again on this device. */
  const [decided, setDecided] = useState(true)
  useEffect(() => {
    let left = false
    void keepWatchingDecided(viewerId).then(answer => !left && setDecided(answer))
    return () => void (left = true)
  }, [viewerId])

  const on = settings?.skipRentalConfirm === true
  const asks = settings !== null && !on && !decided

  function decide() {
    setDecided(true)
    void rememberKeepWatchingDecided(viewerId)
    onDecided()
  }
  const write = (next: boolean) =>
    run(async () => {
      putRead<'rentalSettings'>(
        readPath.rentalSettings,
        await setKeepWatching(next, viewerId),
        viewerId,
        locale,
      )
      decide()
    })

  return {
    known: settings !== null,
    /** Nobody has said no yet, so it is offered as on. */
    on: on || asks,
    /** The viewer has to answer before the first rental. */
    asks,
    busy,
    error,
    decide,
    turnOn: () => void write(true),
    turnOff: () => (asks ? decide() : void write(false)),
  }
}

export type KeepWatchingChoice = ReturnType<typeof useKeepWatchingChoice>
