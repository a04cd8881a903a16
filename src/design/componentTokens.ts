/**
 * Sizes, colours and timings of each kind of control, nested as component, variant, state, part, property.
 * Variants and states list only what differs from `base`. They are not merged, so read both `base` and the
 * variant.
 */
export const componentTokens = {
  actionButton: {
    base: {
      enabled: { root: { cornerRadius: 100 }, label: { fontWeight: 700, lineHeight: 1.5 } },
      disabled: { root: { opacity: 0.4 } },
      loading: { progressCircle: { strokeWidth: 2, delayMs: 200, periodMs: 800 } },
    },
    'size=s': {
      enabled: {
        root: { minHeight: 32, paddingX: 12, gap: 6 },
        label: { fontSize: 14 },
        icon: { size: 16 },
        progressCircle: { size: 16 },
      },
    },
    'size=m': {
      enabled: {
        root: { minHeight: 40, paddingX: 16, gap: 8 },
        label: { fontSize: 14 },
        icon: { size: 24 },
        progressCircle: { size: 20 },
      },
    },
    'size=l': {
      enabled: {
        root: { minHeight: 48, paddingX: 24, gap: 8 },
        label: { fontSize: 16 },
        icon: { size: 24 },
        progressCircle: { size: 20 },
      },
    },
    'variant=neutralSolid': {
      enabled: { root: { color: '#F1F1F1' }, label: { color: '#0F0F0F' } },
      hover: { root: { color: '#D9D9D9' } },
    },
    'variant=brandSolid': {
      enabled: { root: { color: '#E50914' }, label: { color: '#FFFFFF' } },
      hover: { root: { color: '#C20812' } },
    },
    'variant=neutralWeak': {
      enabled: { root: { color: 'rgba(255,255,255,0.10)' }, label: { color: '#FFFFFF' } },
      hover: { root: { color: 'rgba(255,255,255,0.20)' } },
    },
    'variant=neutralGlass': {
      enabled: {
        root: { color: 'rgba(22,22,22,0.7)', strokeColor: 'rgba(128,128,128,0.7)' },
        label: { color: '#FFFFFF' },
      },
      hover: { root: { color: 'rgba(22,22,22,0.5)', strokeColor: '#FFFFFF' } },
    },
    'variant=ghost': {
      enabled: { label: { color: '#B3B3B3' } },
      hover: { root: { color: 'rgba(255,255,255,0.10)' }, label: { color: '#FFFFFF' } },
    },
    'variant=criticalOutline': {
      enabled: { root: { strokeColor: 'rgba(255,122,127,0.5)' }, label: { color: '#FF7A7F' } },
      hover: { root: { color: 'rgba(229,9,20,0.10)' } },
    },
  },
  avatar: {
    base: { enabled: { root: { cornerRadius: 100 }, label: { fontWeight: 700 } } },
    'size=24': { enabled: { root: { size: 24 }, label: { fontSize: 11 } } },
    'size=28': { enabled: { root: { size: 28 }, label: { fontSize: 12 } } },
    'size=32': { enabled: { root: { size: 32 }, label: { fontSize: 13 } } },
    'size=36': { enabled: { root: { size: 36 }, label: { fontSize: 14 } } },
    'size=40': { enabled: { root: { size: 40 }, label: { fontSize: 16 } } },
    'size=48': { enabled: { root: { size: 48 }, label: { fontSize: 18 } } },
    'size=64': { enabled: { root: { size: 64 }, label: { fontSize: 24 } } },
    'size=80': { enabled: { root: { size: 80 }, label: { fontSize: 32 } } },
    'size=120': { enabled: { root: { size: 120 }, label: { fontSize: 32 } } },
  },
  badge: {
    base: {
      enabled: {
        root: { minHeight: 20, cornerRadius: 4, paddingX: 6 },
        label: { fontSize: 12, fontWeight: 700 },
      },
    },
    'tone=positive': {
      enabled: { root: { color: 'rgba(60,201,138,0.16)' }, label: { color: '#7BE0B1' } },
    },
    'tone=warning': {
      enabled: { root: { color: 'rgba(244,183,64,0.16)' }, label: { color: '#F4C76A' } },
    },
    'tone=critical': {
      enabled: { root: { color: 'rgba(229,9,20,0.16)' }, label: { color: '#FF9196' } },
    },
    'tone=brand': { enabled: { root: { color: '#E50914' }, label: { color: '#FFFFFF' } } },
  },
  bottomNavigation: { base: { enabled: { root: { targetSize: 44, sideInset: 16 }, icon: { size: 22 } } } },
  card: {
    base: {
      enabled: { root: { cornerRadius: 12, color: '#1F1F1F', strokeColor: 'rgba(255,255,255,0.08)' } },
    },
    'pad=s': { enabled: { root: { padding: 12 } } },
    'pad=m': { enabled: { root: { padding: 16 } } },
    'pad=l': { enabled: { root: { padding: 24 } } },
    'tone=surface2': { enabled: { root: { color: '#2A2A2A' } } },
  },
  chip: {
    base: {
      enabled: {
        root: { minHeight: 32, cornerRadius: 8, paddingX: 12, groupGap: 8, color: 'rgba(255,255,255,0.10)' },
        label: { fontSize: 14, fontWeight: 500, lineHeight: 31, color: '#FFFFFF' },
      },
      hover: { root: { color: 'rgba(255,255,255,0.20)' } },
      selected: { root: { color: '#F1F1F1' }, label: { color: '#0F0F0F' } },
    },
  },
  emptyState: {
    base: {
      enabled: {
        warm: { from: '#3a1d21', to: '#1f1214' },
        grey: { from: '#2c2a2f', to: '#18171a' },
        front: { from: '#4a1016', to: '#1d0b0e' },
        search: { from: '#34232a', to: '#191518' },
        seal: { from: '#50151d', to: '#291015' },
        shadow: { color: 'rgba(0,0,0,0.45)' },
      },
    },
  },
  iconButton: {
    'size=s': { enabled: { root: { size: 32 }, icon: { size: 20 } } },
    'size=m': { enabled: { root: { size: 40 }, icon: { size: 24 } } },
    'size=l': { enabled: { root: { size: 48 }, icon: { size: 24 } } },
  },
  listRow: {
    base: {
      enabled: {
        root: { minHeight: 56, gap: 12, strokeColor: 'rgba(255,255,255,0.08)' },
        label: { fontSize: 18, lineHeight: 26, fontWeight: 500, color: '#FFFFFF' },
        end: { gap: 10 },
        chevron: { size: 16, color: '#A3A3A3' },
      },
      pressed: { root: { color: 'rgba(255,255,255,0.10)' } },
    },
  },
  menu: {
    base: {
      enabled: {
        root: {
          minWidth: 160,
          padding: 4,
          cornerRadius: 12,
          color: '#383838',
          strokeColor: 'rgba(255,255,255,0.08)',
        },
        item: { minHeight: 44, paddingX: 12, cornerRadius: 8 },
        label: { fontSize: 14, lineHeight: 20, fontWeight: 500, color: '#FFFFFF' },
      },
      pressed: { item: { color: 'rgba(255,255,255,0.10)' } },
    },
    'tone=danger': { enabled: { label: { color: '#FF9196' } } },
  },
  page: {
    base: { enabled: { root: { gutter: 48, gutterMedium: 24, gutterPhone: 12, maxWidth: 1152 } } },
    'width=wide': { enabled: { root: { maxWidth: 1344 } } },
    'width=watch': { enabled: { root: { maxWidth: 1600 } } },
    'width=narrow': { enabled: { root: { maxWidth: 560 } } },
  },
  playerGesture: {
    base: {
      enabled: {
        gesture: {
          seekStepSeconds: 10,
          doubleTapWindowMs: 300,
          holdDelayMs: 500,
          holdRate: 2,
          feedbackMs: 730,
        },
        controls: {
          idleTouchMs: 3000,
          idleMouseMs: 3000,
          showMs: 250,
          showEasing: 'cubic-bezier(0, 0, 0.2, 1)',
          hideMs: 100,
          hideEasing: 'cubic-bezier(0.4, 0, 1, 1)',
          dimMs: 200,
          dimFill: 'rgba(0,0,0,0.3)',
          dimTop: 'rgba(0,0,0,0.3)',
          dimBottom: 'rgba(0,0,0,0.3)',
          roundColor: 'rgba(0,0,0,0.3)',
        },
        middle: { playSize: 56, playIcon: 44, sideTarget: 56, sideSize: 56, sideIcon: 30, gap: 48 },
        middleFullscreen: { playSize: 72, playIcon: 56, sideTarget: 64, sideSize: 64, sideIcon: 40, gap: 96 },
        clock: { height: 24, paddingX: 6, fontSize: 14, restOpacity: 0.7 },
        fullscreen: { target: 48, size: 36, icon: 24 },
        seekBar: { railHeight: 3, knobSize: 12, knobHoverScale: 1.67, knobMs: 100 },
        bar: { buttonWidth: 48, buttonHeight: 40, playSize: 40 },
        seek: {
          edgeInset: 48,
          labelSize: 20,
          labelWeight: 700,
          arrowGap: 20,
          arrowSize: 24,
          arrowShift: 20,
          arrowMs: 400,
          fadeInMs: 200,
          holdMs: 330,
          fadeOutMs: 200,
          easing: 'cubic-bezier(0.05, 0, 0, 1)',
          outEasing: 'cubic-bezier(0.2, 0, 0.6, 1)',
        },
        bezel: {
          size: 78,
          icon: 54,
          color: 'rgba(0,0,0,0.6)',
          blur: 16,
          scale: 1.33,
          durationMs: 1000,
          easing: 'cubic-bezier(0.05, 0, 0, 1)',
        },
        speed: { minHeight: 32, paddingX: 12, color: 'rgba(22,22,22,0.7)', labelSize: 13, labelWeight: 700 },
      },
    },
  },
  sectionHead: {
    base: {
      enabled: {
        title: { fontSize: 24, lineHeight: 32, fontWeight: 700, minWidth: 128 },
        titlePhone: { fontSize: 20, lineHeight: 28 },
        count: { fontSize: 16, color: '#A3A3A3' },
        more: { color: '#FFFFFF', opacity: 0.6, iconSize: 24, targetSize: 40 },
      },
    },
  },
  segmented: {
    base: {
      enabled: {
        root: { padding: 4, cornerRadius: 100, color: '#1F1F1F', strokeColor: 'rgba(255,255,255,0.08)' },
        item: { minHeight: 32, paddingX: 12, cornerRadius: 100 },
        label: { fontSize: 14, color: '#A3A3A3' },
      },
      selected: { item: { color: '#383838' }, label: { color: '#FFFFFF', fontWeight: 700 } },
    },
    'variant=text': {
      enabled: { root: { gap: 14 } },
      selected: { label: { color: '#FF7A7F', fontWeight: 700 } },
    },
  },
  skeleton: {
    base: {
      enabled: {
        root: { color: '#2A2A2A' },
        line: { cornerRadius: 4 },
        block: { cornerRadius: 8 },
        motion: { delayMs: 200, periodMs: 1400, minOpacity: 0.55 },
      },
    },
  },
  statusMark: {
    base: {
      enabled: {
        root: { size: 56, cornerRadius: 100, color: '#E50914' },
        icon: { size: 24, color: '#FFFFFF' },
      },
    },
    'tone=neutral': { enabled: { root: { color: '#2A2A2A' }, icon: { color: '#FFFFFF' } } },
  },
  tab: {
    base: {
      enabled: {
        root: { minHeight: 48, paddingX: 16 },
        label: { fontSize: 16, fontWeight: 700, lineHeight: 44 },
        indicator: { height: 2 },
      },
    },
    'size=s': {
      enabled: { root: { minHeight: 40, paddingX: 0 }, label: { lineHeight: 36 }, list: { gap: 20 } },
    },
  },
  textButton: {
    base: {
      enabled: {
        label: { fontSize: 14, lineHeight: 20, fontWeight: 500, color: '#A3A3A3' },
        icon: { size: 16, gap: 6 },
        hit: { size: 10 },
      },
      selected: { label: { color: '#FFFFFF' } },
    },
    'size=m': { enabled: { label: { fontSize: 16, lineHeight: 22 } } },
    'tone=strong': { enabled: { label: { color: '#FFFFFF', fontWeight: 700 } } },
  },
  textInput: {
    base: {
      enabled: {
        root: {
          minHeight: 40,
          cornerRadius: 100,
          paddingX: 16,
          color: '#2A2A2A',
          strokeColor: '#767676',
          strokeWidth: 1,
        },
        label: { fontSize: 14, color: '#FFFFFF' },
        placeholder: { color: '#A3A3A3' },
      },
      focus: { root: { strokeColor: '#FFFFFF' } },
    },
    'layout=row': { enabled: { root: { minHeight: 56 } } },
  },
  thumbnail: {
    base: {
      enabled: {
        root: { cornerRadius: 8, color: '#2A2A2A' },
        time: {
          minHeight: 20,
          paddingX: 6,
          cornerRadius: 4,
          inset: 8,
          color: 'rgba(0,0,0,0.72)',
          fontSize: 12,
          fontWeight: 700,
        },
        progress: { height: 4, trackColor: 'rgba(255,255,255,0.16)', fillColor: '#E50914' },
      },
    },
    'size=s': { enabled: { time: { inset: 4 } } },
  },
  topNavigation: {
    base: {
      enabled: {
        root: { targetSize: 44, glyphGap: 20, fadeMs: 200 },
        icon: { size: 24 },
        avatar: { size: 32 },
      },
    },
  },
} as const
