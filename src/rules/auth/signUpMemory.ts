const LIFETIME_MS = 30 * 60_000
/** Somebody who comes back to the app later than this has most likely not just followed the link. */
const FOREGROUND_MS = 10 * 60_000

type SignIn = (email: string, password: string) => Promise<boolean>

/**
 * The latest sign-up, so that whoever follows the link in the mail need not type the password again.
 * It holds a password: it is never written to the device and never logged.
 */
let signUp: Readonly<{ email: string; password: string; at: number }> | null = null

/** The sign-in under way, which everybody shares who asks meanwhile. */
let running: Promise<boolean> | null = null

export function rememberSignUp(email: string, password: string, at = Date.now()): void {
  signUp = { email, password, at }
}

export function forgetSignUp(): void {
  signUp = null
}

function liveSignUp(now: number) {
  if (signUp && now - signUp.at > LIFETIME_MS) forgetSignUp()
  return signUp
}

export function pendingSignUp(now = Date.now()): Readonly<{ email: string; password: string }> | null {
  const live = liveSignUp(now)
  return live && { email: live.email, password: live.password }
}

/** Signs in with the remembered sign-up; false when there is none or the sign-in did not succeed. */
export function finishSignUp(
  signIn: SignIn,
  { foreground = false, now = Date.now() }: Readonly<{ foreground?: boolean; now?: number }> = {},
): Promise<boolean> {
  const live = liveSignUp(now)
  if (!live || (foreground && now - live.at > FOREGROUND_MS)) return running ?? Promise.resolve(false)
  running ??= attempt(signIn, live.email, live.password).finally(() => void (running = null))
  return running
}

async function attempt(signIn: SignIn, email: string, password: string): Promise<boolean> {
  try {
    return await signIn(email, password)
  } catch {
    return false // the person then signs in by hand
  }
}
