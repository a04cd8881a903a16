import type { Auth } from '../auth'

export const SAMPLE_ACCOUNTS = [
  { role: 'viewer', name: 'Mina', email: 'viewer@vorda.example', password: 'watch-it-all' },
  { role: 'creator', name: 'Jun', email: 'creator@vorda.example', password: 'make-it-all' },
] as const

/** Signs the sample people up and confirms their e-mails. */
export async function addSampleAccounts(auth: Auth) {
  const { internalAdapter } = await auth.$context
  for (const { name, email, password } of SAMPLE_ACCOUNTS) {
    const { user } = await auth.api.signUpEmail({ body: { name, email, password } })
    await internalAdapter.updateUser(user.id, { emailVerified: true })
  }
}
