import type { RecordViewInput } from '@/contract/viewing'

/** A view counts once the video plays at this position or later. */
export const VIEW_AFTER_SECONDS = 3

type Client = NonNullable<RecordViewInput['client']>

export const viewClient = (platform: string): Client =>
  platform === 'ios' ? 'IOS' : platform === 'android' ? 'ANDROID' : 'WEB'

type Service = Readonly<{
  platform: string
  anonymousViewerKey: () => Promise<string>
  send: (view: RecordViewInput) => Promise<unknown>
}>

/** Reports a view of each video only once while the app runs, even if another viewer signs in. */
export function createViewCounter({ platform, anonymousViewerKey, send }: Service) {
  const recorded = new Set<string>()

  return function recordView(
    targetKind: RecordViewInput['targetKind'],
    targetId: string,
    viewerId: string | null | undefined,
  ): void {
    const viewKey = `${targetKind}:${targetId}`
    if (recorded.has(viewKey)) return
    recorded.add(viewKey)

    const report = async () => {
      const viewerKey = viewerId || (await anonymousViewerKey())
      await send({ targetKind, targetId, viewerKey, client: viewClient(platform) })
    }
    // After a failed report, the next play may report the view again.
    report().catch(() => recorded.delete(viewKey))
  }
}
