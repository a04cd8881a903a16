import { useState } from 'react'

/** Returns the last loaded data while the next load is running. */
export function useLastLoadedData<Data>(data: Data | null): Data | null {
  const [lastData, setLastData] = useState(data)
  if (data !== null && data !== lastData) setLastData(data)
  return data ?? lastData
}
