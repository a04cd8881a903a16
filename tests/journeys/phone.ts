/** Replaces the React Native and Expo modules that the sign-in library uses. */
const subscription = { remove: () => {} }

export default {}
export const Platform = { OS: 'android' }
export const AppState = { addEventListener: () => subscription }
export const addNetworkStateListener = () => subscription
export const dismissAuthSession = () => {}
/** Never resolves, as if Android ended the app while the browser was open. */
export const openAuthSessionAsync = jest.fn((_url: string) => new Promise(() => {}))
export const createURL = (path: string, { scheme }: { scheme?: string } = {}) =>
  `${scheme ?? 'vorda-dev'}://${path}`
