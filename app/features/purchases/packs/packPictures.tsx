/*
 * Draws the head pictures of the pack sheets. Three are icons centred on a round disc, two of them
 * with a gradient. The fourth is an SVG of two tilted cards, with a portrait on the front one and
 * an arrow badge in the corner. The portraits are shared elements that only make sense inside that
 * SVG, since their coordinates belong to its 120 by 100 view box.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {StyleSheet, View} from 'react-native'
import Svg, {Circle, G, Path, Rect} from 'react-native-svg'
import {solid, sparkle} from '#/app/ui/icons/drawing'
import {Icon, STYLES} from '#/app/ui/kit/uiKit'

/**
 * The diameter of the discs, and the size to which the boost icon is enlarged.
 */
const DISC = 76
/** The rocket and the hat are used only at this size. */
const ICON = 40

/**
 * The scale is 76 / 40 = 1.9, so the rocket spans the whole disc. A transform does not change
 * layout, so the disc still centres the icon by its unscaled size.
 */
export const BoostPicture = () => (
  <View style={styles.disc}>
    <View style={{transform: [{scale: DISC / ICON}]}}>
      <Icon name="IconRocket" />
    </View>
  </View>
)

/**
 * This icon accepts a width and height, so it needs no scaling view.
 */
export const SuperInvitationPicture = () => (
  <LinearGradient colors={[STYLES.ORANGE_COLOR_6, STYLES.ORANGE_COLOR_7]} style={styles.disc}>
    <Icon name="IconStarSuperInvitation" width={42} height={42} color={STYLES.WHITE} secondaryColor={STYLES.WHITE} />
  </LinearGradient>
)

/**
 * Here the scale is 56 / 40 = 1.4, which leaves a margin around the hat. The gradient starts in
 * white, so the rim marks the edge of the disc.
 */
export const IncognitoPicture = () => (
  <LinearGradient colors={[STYLES.WHITE, STYLES.ORANGE_COLOR_5]} style={[styles.disc, styles.rimmed]}>
    <View style={{transform: [{scale: 56 / ICON}]}}>
      <Icon name="IconIncognito" />
    </View>
  </LinearGradient>
)

const SKIN = '#E3B48C'

/**
 * An element rather than a component, built once when the module loads. SVG paints in order: the
 * large pink shape has to come before the face, or it would cover it.
 */
const woman = (
  <>
    <Path
      d="M38 82c1-13 7-19 11-21-4-5-6-11-6-18 0-12 7-21 17-21s17 9 17 21c0 7-2 13-6 18 4 2 10 8 11 21z"
      fill={STYLES.PINK_COLOR_1}
    />
    <Path d="M60 30c6 0 10 5 10 13s-5 14-10 14-10-6-10-14 4-13 10-13z" fill={SKIN} />
    <Path d="M49 61c7 6 15 6 22 0" stroke={STYLES.PINK_COLOR_3} strokeWidth={2} strokeLinecap="round" fill="none" />
  </>
)

/**
 * The same order applies: clothes, neck, head, and last a single path whose two parts cover the
 * top and the bottom of the face.
 */
const man = (
  <>
    <Path d="M37 82c1-13 9-20 23-20s22 7 23 20z" fill={STYLES.PASTEL_GREEN_19} />
    <Path d="M55 54h10v9l-5 5-5-5z" fill={SKIN} />
    <Path d="M60 27c7 0 12 6 12 15s-5 16-12 16-12-7-12-16 5-15 12-15z" fill={SKIN} />
    <Path
      d="M47.5 42c-2-12 4-18 12.5-18s14.5 6 12.5 18c-1-5-3-8-5-9-4 2-11 2-15 0-2 1-4 4-5 9zM48 45c3 5 7 5 12 5s9 0 12-5c0 9-5 14-12 14s-12-5-12-14z"
      fill={STYLES.PASTEL_GREEN_9}
    />
  </>
)

/** A skipped profile that comes back from the pile. */
export const BackPicture = ({shows}: {shows: 'woman' | 'man'}) => (
  <Svg width={120} height={100} viewBox="0 0 120 100" testID={`back-profile-${shows}`}>
    <Rect x={30} y={12} width={56} height={74} rx={10} fill={STYLES.PASTEL_GREEN_4} transform="rotate(-14 58 86)" />
    <G transform="rotate(6 60 86)">
      <Rect
        x={31}
        y={8}
        width={58}
        height={80}
        rx={10}
        fill={STYLES.YELLOW_10}
        stroke={STYLES.YELLOW_3}
        strokeWidth={1.5}
      />
      {shows === 'woman' ? woman : man}
    </G>
    <Circle cx={92} cy={80} r={16} fill={STYLES.YELLOW_9} stroke={STYLES.WHITE} strokeWidth={3} />
    <Path
      d="M89 73l-4 4 4 4M85 77h9a4.5 4.5 0 0 1 0 9h-4"
      stroke={STYLES.WHITE}
      strokeWidth={2.2}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
    {solid(sparkle(108, 22, 6) + sparkle(10, 66, 5), STYLES.YELLOW_3)}
  </Svg>
)

/**
 * Half of the width as radius, 76 / 2 = 38, turns the square into a circle.
 */
const styles = StyleSheet.create({
  disc: {width: DISC, height: DISC, borderRadius: DISC / 2, alignItems: 'center', justifyContent: 'center'},
  rimmed: {borderWidth: 1, borderColor: STYLES.ORANGE_COLOR_4},
})
