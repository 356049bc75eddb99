import {LinearGradient} from 'expo-linear-gradient'
import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {
  BodyText,
  CompatibilityChip,
  Icon,
  ImageClip,
  OriginInfo,
  RidezBadge,
  Row,
  SmallText,
  SPACING,
  STYLES,
  TitleText,
  usePresence,
} from '#/app/ui/kit/uiKit'
import {isMan, type MemberFields, type Picture} from '#/core/model/member'
import {display} from '#/platform/display'
import {ProfileMenu, type ProfileMenuProps} from './ProfileMenu'

interface ProfileTopBlockProps extends ProfileMenuProps {
  guest?: MemberFields | null
  photo?: Picture
  /** Shows no menu and no compatibility. */
  viewOnly?: boolean
  isPreview?: boolean
  /** The height down to the profile's white sheet, which covers the end of the block. */
  height: number
  /** The distance of the last line above the sheet, so that floating elements don't cover it. */
  linesAt: number
}

export const SHEET_OVERLAP = 32
const WORTH_TELLING = 50
/** In points. On a shorter screen four lines below each other would cover the face. */
const SHORT_SCREEN = 640
/** The photo ends this far above the end of the block, where the sheet covers it. */
const BELOW_PHOTO = 20
/** Dark behind the white texts, almost transparent over the face, and black at the end of the photo. */
const SHADE = ['rgba(0,0,0,0)', 'rgba(0,0,0,0.12)', 'rgba(0,0,0,0.6)', 'rgba(0,0,0,0.9)', STYLES.BLACK] as const

/** The part of a profile that is visible before scrolling: the main photo with the member's name, age and place. */
export const ProfileTopBlock = memo(function ProfileTopBlock(props: ProfileTopBlockProps) {
  const {guest, profile, viewOnly} = props
  const {getDico} = useDictionary()
  const {width, height: screen} = display.window()
  const isShort = screen < SHORT_SCREEN
  const height = props.height + SHEET_OVERLAP
  const myCountry = useAppSelector(state => state.monprofil.monprofil.countryCode)
  const known = <Field extends keyof MemberFields>(field: Field) => guest?.[field] || profile?.[field]

  const name = known('name') ?? ''
  const age = known('age')
  const years = `${age} ${getDico('years_old')}`
  const countryCode = known('countryCode')
  const isForeign = countryCode && myCountry && countryCode.toLowerCase() !== myCountry.toLowerCase()
  const place = known('city') && [isForeign && known('country'), known('city')].filter(Boolean).join(', ')
  const compatibility = known('matchCriteriaPercentage') ?? 0
  const isOnline = usePresence((guest?.uuid ? guest : profile) ?? {}) === 1
  // The member's own main photo may not be approved yet.
  const photo = props.photo ?? (props.isPreview ? undefined : (profile?.primaryPhoto ?? guest?.primaryPhoto))
  const hasMenu = !viewOnly && (!profile || Boolean(profile.uuid && !profile.tempdata))

  return (
    <View style={[styles.block, {height}]}>
      {photo?.crops ? (
        <ImageClip
          photo={photo}
          displayWidth={width}
          displayHeight={height - 30}
          isPreview={props.isPreview}
          photoPrivate={profile?.photoPrivate}
          style={styles.photo}
        />
      ) : (
        <View aria-hidden style={styles.noPhoto}>
          <TitleText size={200} lineHeight={260} color={STYLES.WHITE} style={styles.initial}>
            {[...name][0]?.toUpperCase()}
          </TitleText>
        </View>
      )}
      <View style={[styles.about, {paddingBottom: SHEET_OVERLAP + props.linesAt}]}>
        <LinearGradient pointerEvents="none" colors={SHADE} style={[styles.shade, {top: -width / 2}]} />
        <View style={styles.belowPhoto} />
        <Row style={styles.line}>
          <Row style={[styles.line, styles.who]}>
            {Boolean(name) && (
              <TitleText
                accessibilityLabel="name"
                numberOfLines={1}
                size={24}
                lineHeight={36}
                color={STYLES.WHITE}
                style={styles.shrinks}
              >
                {name}
              </TitleText>
            )}
            {profile?.isRidez && <RidezBadge isMale={isMan(profile)} />}
            {Boolean(age) && (
              <View accessibilityLabel="age" style={styles.age}>
                <SmallText color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_SB}>
                  {years}
                </SmallText>
              </View>
            )}
          </Row>
          {/* The key closes an open menu when another member is shown. */}
          {hasMenu && <ProfileMenu key={props.uuid} {...props} />}
        </Row>
        <View style={[styles.facts, isShort && styles.besideEachOther]}>
          {isOnline && (
            <Row style={styles.line}>
              <View style={styles.online} />
              <BodyText color={STYLES.WHITE}>{getDico('recent_activity')}</BodyText>
            </Row>
          )}
          <OriginInfo guest={guest} profile={profile} />
          {Boolean(place) && (
            <Row accessibilityLabel="location" style={styles.line}>
              <Icon name="IconLocationProfile" color={STYLES.WHITE} />
              <BodyText color={STYLES.WHITE} style={styles.shrinks}>
                {place}
              </BodyText>
            </Row>
          )}
        </View>
      </View>
      {compatibility > WORTH_TELLING && !viewOnly && <CompatibilityChip percentage={compatibility} />}
    </View>
  )
})

const styles = StyleSheet.create({
  block: {justifyContent: 'flex-end', overflow: 'hidden'},
  photo: {position: 'absolute', top: 10, left: 0, backgroundColor: 'rgba(0,0,0,0.6)'},
  noPhoto: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: STYLES.PASTEL_GREEN_1,
  },
  initial: {opacity: 0.48},
  about: {gap: 6, paddingLeft: 22, paddingRight: 18},
  shade: {position: 'absolute', left: 0, right: 0, bottom: BELOW_PHOTO},
  belowPhoto: {position: 'absolute', left: 0, right: 0, bottom: 0, height: BELOW_PHOTO, backgroundColor: STYLES.BLACK},
  facts: {gap: 6},
  besideEachOther: {flexDirection: 'row', flexWrap: 'wrap', columnGap: SPACING.SPACE_16},
  line: {gap: SPACING.SPACE_8},
  who: {flex: 1},
  shrinks: {flexShrink: 1},
  age: {paddingVertical: 3, paddingHorizontal: 10, borderRadius: 1000, backgroundColor: 'rgba(255,255,255,0.22)'},
  online: {width: 12, height: 12, marginHorizontal: 4, borderRadius: 6, backgroundColor: STYLES.GREEN},
})
