import { useState } from 'react'

/** Returns the last loaded data while the next load is running. */
export function useLastLoadedData<Data>(data: Data | null): Data | null {
  const [last, setLast] = useState(data)
  if (data !== null && data !== last) setLast(data)
  return data ?? last
}
