const LIFETIME_MS = 30 * 60_000
/**
 * If the viewer returns to the app within this time after a sign-up, the app tries to sign them in, because
 * they may have just opened the link in the email.
 */
const FOREGROUND_MS = 10 * 60_000

type SignIn = (email: string, password: string) => Promise<boolean>

/**
 * The latest sign-up, so that the viewer needn't type the password again after opening the link in the email.
 * It contains the password, so it must never be stored or logged.
 */
let signUp: Readonly<{ email: string; password: string; at: number }> | null = null

/** The running sign-in, shared by all calls of `finishSignUp` until it ends. */
let runningSignIn: Promise<boolean> | null = null

export function rememberSignUp(email: string, password: string, at = Date.now()): void {
  signUp = { email, password, at }
}

export function forgetSignUp(): void {
  signUp = null
}

function recentSignUp(now: number) {
  if (signUp && now - signUp.at > LIFETIME_MS) forgetSignUp()
  return signUp
}

export function pendingSignUp(now = Date.now()): Readonly<{ email: string; password: string }> | null {
  const lastSignUp = recentSignUp(now)
  return lastSignUp && { email: lastSignUp.email, password: lastSignUp.password }
}

/**
 * Signs in with the remembered sign-up. Resolves to false when there is none or the sign-in fails. With
 * `foreground`, signs in only within `FOREGROUND_MS` of the sign-up. Simultaneous calls share one sign-in.
 */
export function finishSignUp(
  signIn: SignIn,
  { foreground = false, now = Date.now() }: Readonly<{ foreground?: boolean; now?: number }> = {},
): Promise<boolean> {
  const lastSignUp = recentSignUp(now)
  if (!lastSignUp || (foreground && now - lastSignUp.at > FOREGROUND_MS))
    return runningSignIn ?? Promise.resolve(false)
  runningSignIn ??= trySignIn(signIn, lastSignUp.email, lastSignUp.password).finally(
    () => void (runningSignIn = null),
  )
  return runningSignIn
}

async function trySignIn(signIn: SignIn, email: string, password: string): Promise<boolean> {
  try {
    return await signIn(email, password)
  } catch {
    return false // the viewer then signs in manually
  }
}
