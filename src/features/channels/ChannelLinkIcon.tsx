import { View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { Icon } from '@/design/icons/Icon'
import type { LinkPlatform } from '@/rules/channels/linkPlatform'

const ICON_COLOR = '#F4F1EA'

interface PlatformLogo {
  /** Height in points at scale 1. */
  height: number
  viewBoxSize: readonly [width: number, height: number]
  path: string
  /** Stroke width. Without it, the path is filled. */
  strokeWidth?: number
}

const PLATFORM_LOGOS: Readonly<Record<LinkPlatform, PlatformLogo>> = {
  youtube: {
    height: 15,
    viewBoxSize: [24, 17],
    path: 'M4 0h16a4 4 0 0 1 4 4v9a4 4 0 0 1-4 4H4a4 4 0 0 1-4-4V4a4 4 0 0 1 4-4zm5.6 4.8v7.4l6.4-3.7z',
  },
  x: {
    height: 18.5,
    viewBoxSize: [20, 19],
    path: 'M0 0h6l5 6.9L16.8 0h2.3l-7 8.4L20 19h-6l-5.4-7.4L2.4 19H.1l7.4-8.9zm3.4 1.7 11.4 15.6h1.8L5.2 1.7z',
  },
  instagram: {
    height: 19,
    viewBoxSize: [24, 24],
    path: 'M7 0h10a7 7 0 0 1 7 7v10a7 7 0 0 1-7 7H7a7 7 0 0 1-7-7V7a7 7 0 0 1 7-7zm0 2.3A4.7 4.7 0 0 0 2.3 7v10A4.7 4.7 0 0 0 7 21.7h10a4.7 4.7 0 0 0 4.7-4.7V7A4.7 4.7 0 0 0 17 2.3zM12 5.8a6.2 6.2 0 1 1 0 12.4 6.2 6.2 0 0 1 0-12.4zm0 2.3a3.9 3.9 0 1 0 0 7.8 3.9 3.9 0 0 0 0-7.8zM18.4 4.2a1.45 1.45 0 1 1 0 2.9 1.45 1.45 0 0 1 0-2.9z',
  },
  threads: {
    height: 19.5,
    viewBoxSize: [22, 24],
    path: 'M11 0c5.4 0 9 2.6 10.4 7.2l-2.4.7C17.9 4.3 15.2 2.5 11 2.5 5.4 2.5 2.6 5.8 2.6 12s2.8 9.5 8.4 9.5c4.6 0 7.3-2.2 7.3-5 0-1.5-.8-2.7-2.1-3.5-.6 3.7-2.7 5.6-5.9 5.6-2.8 0-4.9-1.7-4.9-4.1 0-2.6 2.3-4.3 5.7-4.3.8 0 1.5.1 2.2.2-.3-1.3-1.2-2-2.7-2-1.2 0-2.1.4-2.8 1.3L5.9 8.4C7 6.8 8.6 6 10.7 6c3.1 0 5 1.7 5.2 4.9 3.1 1.2 4.9 3.1 4.9 5.7C20.8 20.9 17 24 11 24 3.9 24 0 19.7 0 12S3.9 0 11 0zm.3 12.5c-2.1 0-3.4.7-3.4 2 0 1.1 1 1.8 2.5 1.8 1.9 0 2.9-1.2 3.1-3.6-.7-.1-1.4-.2-2.2-.2z',
  },
  tiktok: {
    height: 19.5,
    viewBoxSize: [20, 23],
    path: 'M10.4 0h3.7c.3 3.1 2.3 5.2 5.4 5.5v3.7c-2 0-3.8-.6-5.3-1.6v8.1A7.2 7.2 0 1 1 7.9 8.6v3.9a3.4 3.4 0 1 0 2.5 3.2z',
  },
  reddit: {
    height: 19,
    viewBoxSize: [24, 22],
    path: 'M12.9 6.1c2.3.1 4.4.8 6 1.8a2.8 2.8 0 1 1 3.5 4.2c.1.4.1.8.1 1.2 0 4.7-4.7 8.5-10.5 8.5S1.5 18 1.5 13.3c0-.4 0-.8.1-1.2a2.8 2.8 0 1 1 3.5-4.2c1.7-1.1 3.9-1.8 6.2-1.8L12.6.7l4.2.9a2 2 0 1 1-.4 1.6l-2.6-.6zM8.2 11.2a1.7 1.7 0 1 0 0 3.4 1.7 1.7 0 0 0 0-3.4zm7.6 0a1.7 1.7 0 1 0 0 3.4 1.7 1.7 0 0 0 0-3.4zm-7.7 5.4c1 1.3 2.4 1.9 3.9 1.9s2.9-.6 3.9-1.9l-1-.8c-.8.9-1.8 1.3-2.9 1.3s-2.1-.4-2.9-1.3z',
  },
  discord: {
    height: 15.5,
    viewBoxSize: [24, 18],
    path: 'M8.6 0l.8 1.6a18 18 0 0 1 5.2 0L15.4 0c1.9.3 3.6.9 5.1 1.6 2.5 3.9 3.7 8.2 3.4 12.8A19 19 0 0 1 17.7 17.5l-1.4-2.2 1.9-1-.5-.4c-3.6 1.7-7.8 1.7-11.4 0l-.5.4 1.9 1-1.4 2.2A19 19 0 0 1 .1 14.4C-.2 9.8 1 5.5 3.5 1.6 5 .9 6.7.3 8.6 0zM8 7.2c-1.2 0-2.1 1.1-2.1 2.4S6.8 12 8 12s2.1-1.1 2.1-2.4S9.2 7.2 8 7.2zm8 0c-1.2 0-2.1 1.1-2.1 2.4S14.8 12 16 12s2.1-1.1 2.1-2.4S17.2 7.2 16 7.2z',
  },
  postype: {
    height: 19,
    viewBoxSize: [18, 22],
    strokeWidth: 2.2,
    path: 'M3 20.5V1.5h6.5a6 6 0 0 1 0 12H3',
  },
}

interface ChannelLinkIconProps {
  platform: LinkPlatform | null
  scale?: number
}

/** The logo of a link's platform, or a share icon without a platform. Hidden from screen readers. */
export function ChannelLinkIcon({ platform, scale = 1 }: ChannelLinkIconProps) {
  if (!platform) return <Icon name="share" size={20 * scale} color={ICON_COLOR} />
  const { height, viewBoxSize, path, strokeWidth } = PLATFORM_LOGOS[platform]
  return (
    <View aria-hidden>
      <Svg
        width={(height * scale * viewBoxSize[0]) / viewBoxSize[1]}
        height={height * scale}
        viewBox={`0 0 ${viewBoxSize.join(' ')}`}
      >
        {strokeWidth ? (
          <Path
            d={path}
            fill="none"
            stroke={ICON_COLOR}
            strokeWidth={strokeWidth}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        ) : (
          <Path d={path} fill={ICON_COLOR} fillRule="evenodd" />
        )}
      </Svg>
    </View>
  )
}
