import { useEffect, useState } from 'react'
import type { ScreenReader } from './types'

export function useReader(reader: ScreenReader): boolean {
  const [on, setOn] = useState(false)
  useEffect(() => {
    /** A change that comes before the first answer is the newer of the two. */
    let asking = true
    void reader.isOn().then(first => {
      if (asking && first) setOn(true)
    })
    const stop = reader.onChange(next => {
      asking = false
      setOn(next)
    })
    return () => {
      asking = false
      stop()
    }
  }, [reader])
  return on
}
