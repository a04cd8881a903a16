import { useEffect, useEffectEvent, useRef } from 'react'
import {
  PREPARATION_IDLE,
  preparationKey,
  preparationLeft,
  preparationStep,
  type StorePreparationState,
} from '@/rules/wallet/billingPreparation'
import type { StorePurchaseContext } from '../StoreProvider'

/** Reports how long a page waited for the store, and what it waited for. */
export function useBillingPreparation(store: StorePurchaseContext | null, input: StorePreparationState) {
  const trackRef = useRef(PREPARATION_IDLE)
  const phase = preparationKey(input)
  const diagnose = store?.diagnose

  // Records the current phase. `preparationStep` decides whether to report it to `store`. The parameters are
  // not read: the effect below passes its dependencies here, because lint allows only those that it uses.
  const recordPhase = useEffectEvent((_phase: string, _diagnose: typeof diagnose) => {
    const { track: nextTrack, report } = preparationStep(trackRef.current, input, Date.now())
    trackRef.current = nextTrack
    if (report?.shows) store?.diagnose(report.input)
    else if (report) store?.note(report.input)
  })
  const leave = useEffectEvent(() => {
    const event = preparationLeft(trackRef.current, input, Date.now())
    if (event) store?.note(event)
  })
  useEffect(() => {
    recordPhase(phase, diagnose)
  }, [phase, diagnose])
  useEffect(() => () => leave(), [])
}
