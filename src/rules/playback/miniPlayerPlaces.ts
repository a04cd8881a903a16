const isWithin = (path: string, folder: string) => path === folder || path.startsWith(`${folder}/`)

/** True on pages that play a video of their own, where the mini player is hidden. */
export const miniPlayerYields = (path: string): boolean =>
  ['/watch', '/clips'].some(folder => isWithin(path, folder))

const PATHS_WITH_TABS = {
  android: ['/library', '/my', '/work', '/works', '/creator'],
  ios: ['/library'],
}

/** True on pages with a tab bar, which the mini player has to stay above. */
export const miniPlayerOverTabs = (path: string, platform: 'android' | 'ios' = 'android'): boolean =>
  path === '/' || PATHS_WITH_TABS[platform].some(folder => isWithin(path, folder))
