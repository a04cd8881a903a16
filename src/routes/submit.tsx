export { SubmissionScreen as default } from '@/features/creator/screens/SubmissionScreen'
