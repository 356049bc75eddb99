/*
 * Shows a dialog with the benefits that belong to a member's plan. The badge picks a plan, the
 * plan gives an ordered list of benefit keys, and `textsOf` supplies a title and perhaps a
 * subtitle for each key, with the remaining counts from the profile. The row on advanced search
 * can open a second dialog, which has its own state and leaves the first one open.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import type {Translate} from '#/app/i18n/getDico'
import {sentence} from '#/app/i18n/sentence'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {CenterInfoModal} from '#/app/ui/kit/dialogs/CenterInfoModal'
import {Row} from '#/app/ui/kit/primitives/styledPrimitives'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {BodyText, CaptionText, SmallText} from '#/app/ui/kit/primitives/textStyles'
import {TextRenderer} from '#/app/ui/kit/widgets/TextRenderer'
import type {Utilisateur} from '#/core/model/member'
import type {Badge} from './membership'

/**
 * Keyed by `Badge`. `name` is a dictionary key, and the order of `benefits` is the order of the
 * rows. Each benefit must also be a key in the result of `textsOf`; `as const` keeps the literal
 * names, so the compiler checks this.
 */
const PLANS = {
  ridez: {
    name: 'description_5_choose_plan_subcriptions',
    benefits: ['like', 'invitation', 'advance_search', 'blur_photo', 'super_invitation', 'boost', 'badge', 'incognito'],
  },
  plus: {
    name: 'description_4_choose_plan_subcriptions',
    benefits: ['like', 'invitation', 'advance_search', 'blur_photo', 'super_invitation'],
  },
  premium: {name: 'premium', benefits: ['like', 'blur_photo', 'advance_search', 'incognito', 'badge']},
} as const

/**
 * Builds the texts of all benefits, whichever plan is shown. The first entry is the title and the
 * second the subtitle; where there is no second entry, the row's subtitle gets `undefined`.
 */
function textsOf({superInvitationRemain, boostNumberRemain}: Utilisateur, getDico: Translate) {
  // Accepts a number or a numeric string: "3" gives the text with count 3. For 0, null, undefined
  // or text that isn't a number, the comparison fails and the subtitle is empty, so a member never
  // reads that none are left.
  const left = (key: string, count: unknown) => (Number(count) > 0 ? getDico(key, {count: Number(count)}) : '')
  return {
    like: [getDico('send_like_messages')],
    invitation: [getDico('unlimited_invitation')],
    advance_search: [getDico('description_8_choose_plan_subcriptions')],
    blur_photo: [getDico('blurred_photo'), getDico('enjoy_blur')],
    super_invitation: [getDico('super_priority_invitation'), left('super_invitation_left', superInvitationRemain)],
    boost: [`${getDico('description_edit_71_my_profile')} 24h`, left('boost_left', boostNumberRemain)],
    badge: [getDico('description_13_choose_plan_subcriptions')],
    incognito: [getDico('title_1_incognito_mode'), getDico('description_2_incognito_mode')],
  }
}

interface BenefitsModalProps {
  visible: boolean
  onDismiss: () => void
  badge: Badge
  profile: Utilisateur
}

/** Lists the benefits of the member's subscription, what is left of them, and when it is renewed. */
export function BenefitsModal({badge, profile, ...modal}: BenefitsModalProps) {
  // `visible` and `onDismiss` stay together in `modal` and go to the outer dialog unchanged; only
  // `badge` and `profile` are used here.
  const {getDico} = useDictionary()
  // Belongs to the inner dialog alone, so dismissing the explanation doesn't call the outer
  // `onDismiss`.
  const [isSearchOpen, setSearchOpen] = useState(false)
  const {name, benefits} = PLANS[badge]
  const texts = textsOf(profile, getDico)
  return (
    <CenterInfoModal {...modal} btnText="got_it" contentContaineStyle={styles.content}>
      <BodyText role="heading" fontFamily={STYLES.FONT_WORKSANS_M}>
        {sentence(getDico('what_benefits_subscription', {type: getDico(name)}), ':')}
      </BodyText>
      {Boolean(profile.nextRebillDate) && (
        <CaptionText size={11} fontFamily={STYLES.FONT_WORKSANS_I}>
          {getDico('renew_on', {date: profile.nextRebillDate})}
        </CaptionText>
      )}
      <View role="list" style={styles.list}>
        {benefits.map(key => (
          <Row key={key} role="listitem" style={styles.benefit}>
            <Icon name="IconCheckCircle" size={24} viewBox="0 0 17 16" color={STYLES.PASTEL_GREEN_1} />
            <View style={styles.texts}>
              <SmallText>{texts[key][0]}</SmallText>
              <TextRenderer textProps={SUBTITLE} regularTextProps={SUBTITLE} boldTextProps={COUNT}>
                {texts[key][1]}
              </TextRenderer>
            </View>
            {key === 'advance_search' && (
              <Touchable
                accessibilityLabel={getDico('advanced_search')}
                hitSlop={12}
                onPress={() => setSearchOpen(true)}
              >
                <Icon name="IconInfo" />
              </Touchable>
            )}
          </Row>
        ))}
      </View>
      <CenterInfoModal
        visible={isSearchOpen}
        onDismiss={() => setSearchOpen(false)}
        icon={<Icon name="IconSearchLove" />}
        title={getDico('advanced_search')}
        titleStyle={styles.searchTitle}
        btnText="got_it"
      >
        <BodyText textAlign="center" lineHeight={22}>
          {getDico('advanced_search_description')}
        </BodyText>
      </CenterInfoModal>
    </CenterInfoModal>
  )
}

/**
 * The two text styles of a subtitle: `SUBTITLE` for regular text, `COUNT` for the parts that
 * `TextRenderer` draws bold. Being constants, they are the same objects at each render. They can
 * stand below the component because it reads them only when it renders.
 */
const SUBTITLE = {size: 11, color: STYLES.GRAY_COLOR_2}
const COUNT = {size: 10, color: STYLES.PASTEL_GREEN_23, fontFamily: STYLES.FONT_WORKSANS_B}

/**
 * `flexShrink` on `texts` lets long texts wrap within the row instead of pushing the info icon out
 * of it.
 */
const styles = StyleSheet.create({
  content: {alignItems: 'flex-start'},
  list: {alignSelf: 'stretch', gap: SPACING.SPACE_16, marginTop: 30},
  benefit: {gap: SPACING.SPACE_12},
  texts: {flexShrink: 1},
  searchTitle: {fontSize: 24, lineHeight: 32},
})
