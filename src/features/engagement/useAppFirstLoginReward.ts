interface AppFirstLoginReward {
  /** The viewer has just signed in. */
  authenticated: () => void
}

const NONE: AppFirstLoginReward = { authenticated: () => {} }

/** The coins for the first sign-in in the app. There are none to check for, so a sign-in changes nothing. */
export const useAppFirstLoginReward = (): AppFirstLoginReward => NONE
