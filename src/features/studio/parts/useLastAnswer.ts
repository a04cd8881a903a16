import { useState } from 'react'

/** What a read gave last on the same subject, until its next answer is there. */
export function useLastAnswer<Data>(data: Data | null, subject = ''): Data | null {
  const [last, setLast] = useState({ data, subject })
  if (data !== null && (data !== last.data || subject !== last.subject)) setLast({ data, subject })
  return data ?? (subject === last.subject ? last.data : null)
}
