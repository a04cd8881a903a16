const isWithin = (path: string, folder: string) => path === folder || path.startsWith(`${folder}/`)

/** The bar gives way to the screens that play a video of their own. */
export const miniPlayerYields = (path: string): boolean =>
  ['/watch', '/clips'].some(folder => isWithin(path, folder))

const TABBED_FOLDERS = {
  android: ['/library', '/my', '/work', '/works', '/creator'],
  ios: ['/library'],
}

/** Whether the bar has to stay above the tab bar. */
export const miniPlayerOverTabs = (path: string, platform: 'android' | 'ios' = 'android'): boolean =>
  path === '/' || TABBED_FOLDERS[platform].some(folder => isWithin(path, folder))
