import { router } from 'expo-router'
import { publicWebUrl } from '@/client/config'
import { applyLocale } from '@/client/locale'
import { links } from '@/platform/links'
import { openAdultVerificationPrivacy } from './openAdultVerificationPrivacy'
import { openCreatorTerms } from './openCreatorTerms'
import { openPrivacy } from './openPrivacy'
import { openTerms } from './openTerms'

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))
jest.mock('@/client/config', () => ({ publicWebUrl: jest.fn() }))

const opensBrowser = jest.spyOn(links, 'open')
let now = 0

beforeEach(async () => {
  jest.clearAllMocks()
  // The app ignores a request to open the same page again within a second, so each test starts later.
  jest.spyOn(Date, 'now').mockReturnValue((now += 5000))
  await applyLocale('ja', false)
})

test.each([
  { opener: openTerms, page: '/ja/legal/terms', fallback: '/legal' },
  { opener: openAdultVerificationPrivacy, page: '/ja/legal', fallback: '/legal' },
  { opener: openCreatorTerms, page: '/ja/legal/creator', fallback: null },
  { opener: openPrivacy, page: null, fallback: '/legal' },
])(
  '$opener.name opens the first page that works: $page on the website, then $fallback in the app',
  async ({ opener, page, fallback }) => {
    const pushed = fallback ? [[fallback]] : []
    const website = jest.mocked(publicWebUrl)

    website.mockImplementation(path => `https://vorda.example${path}`)
    opensBrowser.mockResolvedValue()
    opener()
    await Promise.resolve()
    expect(opensBrowser.mock.calls).toEqual(page ? [[`https://vorda.example${page}`]] : [])
    expect(jest.mocked(router.push).mock.calls).toEqual(page ? [] : pushed)

    for (const trouble of ['no browser', 'no website']) {
      jest.mocked(router.push).mockClear()
      jest.mocked(Date.now).mockReturnValue((now += 5000))
      opensBrowser.mockRejectedValue(new Error('no browser'))
      if (trouble === 'no website') website.mockReturnValue(null)
      opener()
      await new Promise(process.nextTick)
      expect(jest.mocked(router.push).mock.calls).toEqual(pushed)
    }
  },
)
