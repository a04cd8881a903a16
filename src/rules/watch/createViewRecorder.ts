import type { RecordViewInput } from '@/contract/viewing'

/** A view counts once the video plays at or behind this place. */
export const VIEW_AFTER_SECONDS = 3

type Client = NonNullable<RecordViewInput['client']>

export const viewClient = (platform: string): Client =>
  platform === 'ios' ? 'IOS' : platform === 'android' ? 'ANDROID' : 'WEB'

type Service = Readonly<{
  platform: string
  anonymousViewerKey: () => Promise<string>
  send: (view: RecordViewInput) => Promise<unknown>
}>

/** Counts one view of an item for each run of the app, whoever is signed in. */
export function createViewRecorder({ platform, anonymousViewerKey, send }: Service) {
  const recorded = new Set<string>()

  return function recordView(
    targetKind: RecordViewInput['targetKind'],
    targetId: string,
    viewerId: string | null | undefined,
  ): void {
    const view = `${targetKind}:${targetId}`
    if (recorded.has(view)) return
    recorded.add(view)

    const report = async () => {
      const viewerKey = viewerId || (await anonymousViewerKey())
      await send({ targetKind, targetId, viewerKey, client: viewClient(platform) })
    }
    // A view that did not arrive may be counted at a later play.
    report().catch(() => recorded.delete(view))
  }
}
