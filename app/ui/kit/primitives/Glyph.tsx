/*
 * Draws an icon of the Lucide library by a name from a fixed table. The keys of the table are also
 * the type of the names, so callers can ask only for icons that are imported here. To add one,
 * import its drawing and give it a key; the type then follows by itself. The keys often differ
 * from the library's own names, as `close` for `X` or `reload` for `RotateCw`, so look up the key
 * before adding a second entry for the same drawing.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left'
import Bell from 'lucide-react-native/icons/bell'
import Check from 'lucide-react-native/icons/check'
import CheckCheck from 'lucide-react-native/icons/check-check'
import ChevronDown from 'lucide-react-native/icons/chevron-down'
import ChevronLeft from 'lucide-react-native/icons/chevron-left'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import ChevronUp from 'lucide-react-native/icons/chevron-up'
import CircleAlert from 'lucide-react-native/icons/circle-alert'
import CircleArrowLeft from 'lucide-react-native/icons/circle-arrow-left'
import CircleArrowRight from 'lucide-react-native/icons/circle-arrow-right'
import CirclePlus from 'lucide-react-native/icons/circle-plus'
import CircleX from 'lucide-react-native/icons/circle-x'
import Clock from 'lucide-react-native/icons/clock'
import CloudOff from 'lucide-react-native/icons/cloud-off'
import Coffee from 'lucide-react-native/icons/coffee'
import Ellipsis from 'lucide-react-native/icons/ellipsis'
import Eye from 'lucide-react-native/icons/eye'
import File from 'lucide-react-native/icons/file'
import Flag from 'lucide-react-native/icons/flag'
import Gem from 'lucide-react-native/icons/gem'
import Hand from 'lucide-react-native/icons/hand'
import Handshake from 'lucide-react-native/icons/handshake'
import Inbox from 'lucide-react-native/icons/inbox'
import ListFilter from 'lucide-react-native/icons/list-filter'
import Lock from 'lucide-react-native/icons/lock'
import Mail from 'lucide-react-native/icons/mail'
import MessageSquare from 'lucide-react-native/icons/message-square'
import Pause from 'lucide-react-native/icons/pause'
import Pencil from 'lucide-react-native/icons/pencil'
import Play from 'lucide-react-native/icons/play'
import Reply from 'lucide-react-native/icons/reply'
import RotateCw from 'lucide-react-native/icons/rotate-cw'
import Smile from 'lucide-react-native/icons/smile'
import Trash2 from 'lucide-react-native/icons/trash-2'
import Undo from 'lucide-react-native/icons/undo-2'
import X from 'lucide-react-native/icons/x'
import type {StyleProp, ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'

/** The common icons of buttons. Each is imported by itself, since the library's index holds thousands. */
const glyphs = {
  arrowleft: ArrowLeft,
  'arrow-u-left-top': Undo,
  'bell-outline': Bell,
  check: Check,
  'chevron-down': ChevronDown,
  'chevron-left': ChevronLeft,
  'chevron-right': ChevronRight,
  'check-check': CheckCheck,
  'chevron-up': ChevronUp,
  'circle-alert': CircleAlert,
  'circle-x': CircleX,
  clock: Clock,
  coffee: Coffee,
  file: File,
  flag: Flag,
  eye: Eye,
  gem: Gem,
  hand: Hand,
  handshake: Handshake,
  lock: Lock,
  pause: Pause,
  play: Play,
  reply: Reply,
  close: X,
  'cloud-off': CloudOff,
  'dots-horizontal': Ellipsis,
  inbox: Inbox,
  'filter-variant': ListFilter,
  pluscircleo: CirclePlus,
  leftcircleo: CircleArrowLeft,
  rightcircleo: CircleArrowRight,
  'delete-forever': Trash2,
  'email-outline': Mail,
  'chat-bubble-outline': MessageSquare,
  'sentiment-satisfied': Smile,
  pencil: Pencil,
  reload: RotateCw,
} as const

/**
 * Taken from the table, so that names and drawings can't drift apart: removing an entry turns each
 * typed use of its name into a type error.
 */
export type GlyphName = keyof typeof glyphs

export function Glyph(props: {
  name: GlyphName
  size?: number
  color?: string
  /**
   * Colours the inside of the shapes. By default only their lines are drawn.
   */
  fill?: string
  style?: StyleProp<ViewStyle>
}) {
  // The defaults replace only undefined. A `size` of 0 or an empty `color` is passed on as it is.
  const {name, size = 24, color = STYLES.PASTEL_GREEN_2, fill = 'none', style} = props
  // The capital letter matters, since JSX takes a lowercase tag for a built-in element. A name
  // forced past the type check gives undefined here, and React throws when it draws that.
  const Drawing = glyphs[name]
  // Hidden from screen readers, so a button that holds nothing but a glyph needs an
  // `accessibilityLabel` of its own.
  return <Drawing size={size} color={color} fill={fill} style={style} aria-hidden />
}
