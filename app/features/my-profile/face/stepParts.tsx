/*
 * Holds the parts that the steps of the face check share: the page with a fixed head and foot, the
 * back button, the round portrait, the tips and the analytics event. A step calls `useStepEvent`
 * once in its body and wraps its content in `StepPage`, which takes care of the safe areas and the
 * scrolling.
 */
import {type ReactNode, useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {getAppname, LogService} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {FadingScrollView, Icon, IconInCircleBox, Row, SmallText, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'

/** Sends an analytics event each time that a step is shown. */
export function useStepEvent(event: string) {
  // `void` makes the effect return undefined, since React would take a returned value for a
  // clean-up function. The event is sent after mounting, and again if its name changes while the
  // step stays mounted.
  useEffect(() => void LogService.sendLogAnalyticEvent(event), [event])
}

/** The layout of a step of the face check. `head` and `foot` stay visible, and the content between them scrolls. */
export function StepPage({head, foot, children}: {head: ReactNode; foot: ReactNode; children: ReactNode}) {
  // The insets are padding of the whole page, so the head and the foot also keep clear of the
  // notch and the home indicator.
  const {top, bottom} = useSafeAreaInsets()
  return (
    <View style={[styles.page, {paddingTop: top, paddingBottom: bottom}]}>
      {head}
      <FadingScrollView contentContainerStyle={styles.content}>{children}</FadingScrollView>
      <View style={styles.foot}>{foot}</View>
    </View>
  )
}

/**
 * Brings its own margins and aligns itself to the left, so it fits as the whole head of a page as
 * well as in the corner over the camera.
 */
export const RoundBack = ({onPress}: {onPress: () => void}) => (
  <Touchable accessibilityLabel="back" onPress={onPress} style={styles.back}>
    <IconInCircleBox>
      <Icon name="IconBackMyAccount" />
    </IconInCircleBox>
  </Touchable>
)

/**
 * Shared with the result step, whose photo must be exactly as wide as the circle that clips it.
 */
export const PORTRAIT_SIDE = 170

/** A face in a circle, with a badge that shows whether it is verified. */
export const Portrait = ({isVerified, children}: {isVerified: boolean; children: ReactNode}) => (
  <View style={styles.portrait}>
    <View style={styles.circle}>{children}</View>
    <View style={styles.badge}>
      <Icon name={isVerified ? 'IconVerification' : 'IconUnverification'} size={44} />
    </View>
  </View>
)

/**
 * Keys of the dictionary that also serve as React keys, so they must differ from one another.
 */
const TIPS = [
  'make_sure_you_have_good_lighting',
  'make_sure_you_position_your_face_correctly',
  "make_sure_you_don't_move",
]

export function Tips() {
  const {getDico} = useDictionary()
  return (
    <View style={styles.tips}>
      {TIPS.map(key => (
        <Row key={key} style={styles.tip}>
          <Icon name="IconCheckMyProfile" size={14} color={STYLES.PASTEL_GREEN_1} />
          <SmallText style={styles.tipText}>{getDico(key, {app_name: getAppname()})}</SmallText>
        </Row>
      ))}
    </View>
  )
}

/**
 * `flexGrow` lets short content fill the scroll view and sit in its middle, while longer content
 * grows beyond it and scrolls. The badge is a circle because its icon of 44 and twice the padding
 * of 3 make 50, twice the radius of 25. `flexShrink` lets a long tip wrap beside its icon instead
 * of running out of the row.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.WHITE},
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_12,
    paddingVertical: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_24,
  },
  foot: {
    gap: SPACING.SPACE_8,
    paddingTop: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_24,
    paddingBottom: SPACING.SPACE_24,
  },
  back: {alignSelf: 'flex-start', marginTop: SPACING.SPACE_16, marginLeft: SPACING.SPACE_24},
  portrait: {marginBottom: SPACING.SPACE_24},
  circle: {
    width: PORTRAIT_SIDE,
    height: PORTRAIT_SIDE,
    borderRadius: PORTRAIT_SIDE / 2,
    overflow: 'hidden',
    backgroundColor: STYLES.PASTEL_GREEN_7,
  },
  badge: {position: 'absolute', right: 0, bottom: 0, padding: 3, borderRadius: 25, backgroundColor: STYLES.WHITE},
  tips: {maxWidth: '100%', gap: SPACING.SPACE_8},
  tip: {gap: SPACING.SPACE_12},
  tipText: {flexShrink: 1},
})
