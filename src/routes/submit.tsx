import { lazy } from 'react'

/** Loaded when it is drawn: few viewers ever make anything. */
export default lazy(async () => {
  const { SubmissionScreen } = await import('@/features/creator/screens/SubmissionScreen')
  return { default: SubmissionScreen }
})
