export { LibraryScreen as default } from '@/features/channels/screens/LibraryScreen'
