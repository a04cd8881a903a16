import { useEffect, useEffectEvent } from 'react'
import { useToast } from './useToast'

/** Shows a status text as a toast whenever it changes. */
export function useToastOn(value: string | null | undefined): void {
  const show = useEffectEvent(useToast())
  useEffect(() => {
    if (value) show(value)
  }, [value])
}
