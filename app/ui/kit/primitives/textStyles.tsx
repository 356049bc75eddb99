import type {ComponentProps} from 'react'
import {Text, type TextStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {device} from '#/platform/device'
import {styled} from './styled'

/** The base of all texts. It ignores the system's text size, since the layouts are made for one size. */
export function BaseText(props: ComponentProps<typeof Text>) {
  return <Text selectable={false} {...props} allowFontScaling={false} />
}

const PARTS_OF_FACES: [part: RegExp, weight: TextStyle['fontWeight']][] = [
  [/SemiBold|DemiBold/, '600'],
  [/Medium/, '500'],
  [/Bold/, '700'],
  [/Regular/, '400'],
  [/Light/, '300'],
]

/** On Android the weight follows from the font file alone. */
function getFontWeightFromFontFamily(family: string): TextStyle['fontWeight'] {
  if (device.os !== 'ios') return 'normal'
  return PARTS_OF_FACES.find(([part]) => part.test(family))?.[1] ?? 'normal'
}

/** The props that callers may set in place of a style. */
const inputs = {
  size: 'fontSize',
  lineHeight: 'lineHeight',
  fontFamily: 'fontFamily',
  fontWeight: 'fontWeight',
  color: 'color',
  textAlign: 'textAlign',
} as const

const avenir: TextStyle = {fontFamily: STYLES.FONT_AVENIR, fontWeight: '600'}
const semiBold: TextStyle = {fontFamily: STYLES.FONT_WORKSANS_SB, color: STYLES.PASTEL_GREEN_2}
const regular: TextStyle = {fontFamily: STYLES.FONT_WORKSANS_R, color: STYLES.PASTEL_GREEN_2}

// The five text styles that most screens use. Each takes `color`, `textAlign`, `size` and the other inputs above.

const ReadAsHeading = (props: ComponentProps<typeof Text>) => <BaseText role="heading" {...props} />

/** The title of a screen or a dialog, in the display font. */
export const TitleText = styled(
  ReadAsHeading,
  {fontFamily: STYLES.FONT_RECIFEDISPLAY_B, color: STYLES.PASTEL_GREEN_2, fontSize: 22, lineHeight: 28},
  inputs,
)
/** The heading of a section or a card. */
export const HeadingText = styled(BaseText, {...semiBold, fontSize: 18, lineHeight: 24}, inputs)
export const BodyText = styled(BaseText, {...regular, fontSize: 16, lineHeight: 24}, inputs)
export const SmallText = styled(BaseText, {...regular, fontSize: 14, lineHeight: 20}, inputs)
export const CaptionText = styled(BaseText, {...regular, fontSize: 12, lineHeight: 16}, inputs)

export const PageTitle = styled(BaseText, {...avenir, fontSize: 24, lineHeight: 32, color: STYLES.PRIMARY_COLOR})
export const ModalTitle = styled(BaseText, {...avenir, fontSize: 22, color: STYLES.WHITE})
export const SubPageTitle = styled(BaseText, {
  fontFamily: STYLES.FONT_AVERTA_DEMO,
  fontSize: 14,
  lineHeight: 25,
  color: STYLES.GRAY_TEXT,
})
export const Name = styled(BaseText, {...semiBold, fontSize: 16, lineHeight: 24, fontWeight: '600'})
export const MenuText = styled(BaseText, {...semiBold, fontSize: 17})
export const SubMenuText = styled(BaseText, {...semiBold, fontSize: 17, fontWeight: '600', color: STYLES.LIGHT_GRAY})
export const SubName = styled(BaseText, {...regular, fontSize: 14, color: STYLES.GRAY_TEXT})
export const Heading = styled(BaseText, {...semiBold, fontSize: 18}, {textAlign: 'textAlign'})
export const P = styled(BaseText, {...regular, fontSize: 16})
export const Span = styled(BaseText, {...regular, fontSize: 14}, inputs)
export const ErrorMsg = styled(BaseText, {
  ...semiBold,
  fontSize: 16,
  fontWeight: '600',
  color: STYLES.RED_COLOR_2,
  textAlign: 'center',
  paddingVertical: 5,
  paddingHorizontal: 10,
})

// The weight of the next three follows from the font family that the caller requested, whichever is drawn.

export const Label = styled(
  BaseText,
  {...semiBold, fontSize: 17, color: STYLES.LIGHT_GRAY},
  {...inputs, top: 'marginTop', bottom: 'marginBottom'},
  ({fontFamily}) => ({fontWeight: fontFamily === STYLES.FONT_WORKSANS_SB ? '600' : '400'}),
)
/** For dark backgrounds and buttons. */
export const StyledText = styled(
  BaseText,
  {...regular, fontSize: 16, color: STYLES.WHITE},
  {...inputs, textTransform: 'textTransform'},
  ({fontFamily}) => ({fontWeight: fontFamily === STYLES.FONT_WORKSANS_R ? '400' : '600'}),
)
/** For light backgrounds. */
export const PrimaryText = styled(
  BaseText,
  {...regular, fontSize: 16},
  {...inputs, fontStyle: 'fontStyle', textTransform: 'textTransform', textDecorationLine: 'textDecorationLine'},
  ({fontFamily}) => ({fontWeight: getFontWeightFromFontFamily(fontFamily || '')}),
)

// Labels of buttons. On a narrow phone they may take two lines.
const label: TextStyle = {...semiBold, fontSize: 14, textAlign: 'center'}
export const BtnText = styled(BaseText, label, {textTransform: 'textTransform'})
export const BtnTextWhite = styled(
  BaseText,
  {...label, fontWeight: '600', color: STYLES.WHITE},
  {
    size: 'fontSize',
    lineHeight: 'lineHeight',
    fontFamily: 'fontFamily',
    fontWeight: 'fontWeight',
    textTransform: 'textTransform',
  },
)
const capitals: TextStyle = {...avenir, fontSize: 15, textTransform: 'uppercase'}
export const BtnTextGreen = styled(BaseText, {...capitals, color: STYLES.GREEN})
export const BtnTextRed = styled(BaseText, {...capitals, color: STYLES.RED})
export const BtnTextGray = styled(BaseText, {...capitals, color: STYLES.GRAY_TEXT})
