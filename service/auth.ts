import { expo } from '@better-auth/expo'
import { betterAuth, type User } from 'better-auth'
import { memoryAdapter } from 'better-auth/adapters/memory'
import type { Mailbox } from './mailbox'
import { simulatedProviders } from './signInProviders'
import { SAMPLE_ACCOUNTS } from './world/sampleAccounts'

const APP_SCHEMES = ['vorda-dev://', 'vorda-preview://', 'vorda://']

interface AuthOptions {
  port: number
  mailbox: Mailbox
  /**
   * Secret for signing the session cookies. May differ at each start, because accounts and sessions are kept
   * in memory only.
   */
  secret: string
  /** Called when somebody signs up, and again when their account data changes. */
  onUser: (user: User) => void
}

/**
 * Creates the sign-in server. Accounts are kept in memory, and e-mails go to `mailbox` instead of being sent.
 */
export function createAuth({ port, mailbox, secret, onUser }: AuthOptions) {
  // Android emulators reach this machine at 10.0.2.2.
  const origins = [`http://localhost:${port}`, `http://127.0.0.1:${port}`, `http://10.0.2.2:${port}`]
  const userHook = { after: async (user: User) => onUser(user) }
  return betterAuth({
    baseURL: {
      allowedHosts: origins.map(origin => new URL(origin).host),
      protocol: 'http',
      fallback: `http://localhost:${port}`,
    },
    secret,
    database: memoryAdapter({ user: [], session: [], account: [], verification: [] }),
    trustedOrigins: [...origins, ...APP_SCHEMES],
    databaseHooks: { user: { create: userHook, update: userHook } },
    plugins: [expo(), simulatedProviders(`http://localhost:${port}`)],
    telemetry: { enabled: false },
    emailAndPassword: {
      enabled: true,
      requireEmailVerification: true,
      revokeSessionsOnPasswordReset: true,
      sendResetPassword: async ({ user, url }) =>
        mailbox.put({ to: user.email, subject: 'Reset your VORDA password', link: url }),
    },
    // Opening the link in the e-mail confirms the address but doesn't sign in, otherwise anybody who reads
    // the e-mail could enter the account.
    emailVerification: {
      sendOnSignUp: true,
      sendVerificationEmail: async ({ user, url }) =>
        mailbox.put({ to: user.email, subject: 'Confirm your e-mail for VORDA', link: url }),
    },
  })
}

export type Auth = ReturnType<typeof createAuth>

export async function addSampleAccounts(auth: Auth) {
  const { internalAdapter } = await auth.$context
  for (const { name, email, password } of SAMPLE_ACCOUNTS) {
    const { user } = await auth.api.signUpEmail({ body: { name, email, password } })
    await internalAdapter.updateUser(user.id, { emailVerified: true })
  }
}
