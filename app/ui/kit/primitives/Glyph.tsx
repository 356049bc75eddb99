import ArrowLeft from 'lucide-react-native/icons/arrow-left'
import Bell from 'lucide-react-native/icons/bell'
import Check from 'lucide-react-native/icons/check'
import ChevronDown from 'lucide-react-native/icons/chevron-down'
import ChevronLeft from 'lucide-react-native/icons/chevron-left'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import CloudOff from 'lucide-react-native/icons/cloud-off'
import Ellipsis from 'lucide-react-native/icons/ellipsis'
import Inbox from 'lucide-react-native/icons/inbox'
import ListFilter from 'lucide-react-native/icons/list-filter'
import RotateCw from 'lucide-react-native/icons/rotate-cw'
import X from 'lucide-react-native/icons/x'
import type {StyleProp, ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'

/** The everyday signs of buttons. Each is imported by itself: the library's index holds thousands. */
const glyphs = {
  arrowleft: ArrowLeft,
  'bell-outline': Bell,
  check: Check,
  'chevron-down': ChevronDown,
  'chevron-left': ChevronLeft,
  'chevron-right': ChevronRight,
  close: X,
  'cloud-off': CloudOff,
  'dots-horizontal': Ellipsis,
  inbox: Inbox,
  'filter-variant': ListFilter,
  reload: RotateCw,
} as const

export type GlyphName = keyof typeof glyphs

export function Glyph(props: {name: GlyphName; size?: number; color?: string; style?: StyleProp<ViewStyle>}) {
  const {name, size = 24, color = STYLES.PASTEL_GREEN_2, style} = props
  const Drawing = glyphs[name]
  return <Drawing size={size} color={color} style={style} aria-hidden />
}
