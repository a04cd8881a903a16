/** What the sign-in library asks of React Native and Expo's packages, on a phone that stays awake and online. */
const subscription = { remove: () => {} }

export default {}
export const Platform = { OS: 'android' }
export const AppState = { addEventListener: () => subscription }
export const addNetworkStateListener = () => subscription
export const dismissAuthSession = () => {}
/** The browser's page, from which the person never comes back to this life of the app. */
export const openAuthSessionAsync = jest.fn((_url: string) => new Promise(() => {}))
export const createURL = (path: string, { scheme }: { scheme?: string } = {}) =>
  `${scheme ?? 'vorda-dev'}://${path}`
