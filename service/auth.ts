import { expo } from '@better-auth/expo'
import { betterAuth, type User } from 'better-auth'
import { memoryAdapter } from 'better-auth/adapters/memory'
import type { Mailbox } from './mailbox'
import { pretendProviders } from './providers'
import { SAMPLE_ACCOUNTS } from './world/sampleAccounts'

const APP_SCHEMES = ['vorda-dev://', 'vorda-preview://', 'vorda://']

interface AuthOptions {
  port: number
  mailbox: Mailbox
  /** Signs cookies; every start may take another one, since accounts live in memory too. */
  secret: string
  /** Hears of everybody who signs up, and again when something about them changes. */
  onUser: (user: User) => void
}

/** The real sign-in server on a store in memory; what it would mail lies in the mailbox. */
export function createAuth({ port, mailbox, secret, onUser }: AuthOptions) {
  const origins = [`http://localhost:${port}`, `http://127.0.0.1:${port}`, `http://10.0.2.2:${port}`]
  const told = { after: async (user: User) => onUser(user) }
  return betterAuth({
    baseURL: {
      allowedHosts: origins.map(origin => new URL(origin).host),
      protocol: 'http',
      fallback: `http://localhost:${port}`,
    },
    secret,
    database: memoryAdapter({ user: [], session: [], account: [], verification: [] }),
    trustedOrigins: [...origins, ...APP_SCHEMES],
    databaseHooks: { user: { create: told, update: told } },
    plugins: [expo(), pretendProviders(`http://localhost:${port}`)],
    telemetry: { enabled: false },
    emailAndPassword: {
      enabled: true,
      requireEmailVerification: true,
      revokeSessionsOnPasswordReset: true,
      sendResetPassword: async ({ user, url }) =>
        mailbox.put({ to: user.email, subject: 'Reset your VORDA password', link: url }),
    },
    /** The link confirms and signs nobody in: whoever else gets hold of the mail would be in the account. */
    emailVerification: {
      sendOnSignUp: true,
      sendVerificationEmail: async ({ user, url }) =>
        mailbox.put({ to: user.email, subject: 'Confirm your e-mail for VORDA', link: url }),
    },
  })
}

export type Auth = ReturnType<typeof createAuth>

/** Signs the sample people up and confirms their e-mails. */
export async function addSampleAccounts(auth: Auth) {
  const { internalAdapter } = await auth.$context
  for (const { name, email, password } of SAMPLE_ACCOUNTS) {
    const { user } = await auth.api.signUpEmail({ body: { name, email, password } })
    await internalAdapter.updateUser(user.id, { emailVerified: true })
  }
}
