import { useState } from 'react'

/** What a read gave last, until its next answer is there. */
export function useLastAnswer<Data>(data: Data | null): Data | null {
  const [last, setLast] = useState(data)
  if (data !== null && data !== last) setLast(data)
  return data ?? last
}
