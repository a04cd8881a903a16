export { SignInSheetScreen as default } from '@/features/auth/screens/SignInSheetScreen'
