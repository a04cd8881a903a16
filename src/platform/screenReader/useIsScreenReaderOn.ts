import { useEffect, useState } from 'react'
import type { ScreenReader } from './types'

export function useIsScreenReaderOn(reader: ScreenReader): boolean {
  const [isOn, setIsOn] = useState(false)
  useEffect(() => {
    void reader.isOn().then(isOnNow => isOnNow && setIsOn(true))
    return reader.onChange(setIsOn)
  }, [reader])
  return isOn
}
