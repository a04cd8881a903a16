import { useEffect, useState } from 'react'
import type { ScreenReader } from './types'

export function useIsScreenReaderOn(reader: ScreenReader): boolean {
  const [on, setOn] = useState(false)
  useEffect(() => {
    void reader.isOn().then(first => first && setOn(true))
    return reader.onChange(setOn)
  }, [reader])
  return on
}
