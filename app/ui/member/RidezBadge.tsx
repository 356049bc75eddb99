/*
 * Shows an icon that opens an explanatory dialog when pressed. The open state lives here, so the
 * parent passes only the sex, and memo skips a new render while that stays the same.
 */
import {memo, useState} from 'react'
import {StyleSheet} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {CenterInfoModal} from '#/app/ui/kit/dialogs/CenterInfoModal'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {BodyText} from '#/app/ui/kit/primitives/textStyles'

/** Shown beside the name of an elite member. A press explains it. */
export const RidezBadge = memo(function RidezBadge({isMale}: {isMale: boolean}) {
  const {getDico} = useDictionary()
  const [isOpen, setOpen] = useState(false)
  // Men get texts 1 and 2, women 3 and 4, as title and body. The title is also the label of the
  // icon, so a screen reader announces what the badge means before the dialog opens.
  const title = getDico(isMale ? 'description_1_ridez_plus' : 'description_3_ridez_plus')
  return (
    <>
      <Touchable accessibilityLabel={title} hitSlop={12} onPress={() => setOpen(true)}>
        <Icon name="IconRidezProfile" />
      </Touchable>
      <CenterInfoModal
        visible={isOpen}
        onDismiss={() => setOpen(false)}
        icon={<Icon name="IconRidezProfile" size={60} />}
        title={title}
        titleStyle={styles.title}
        btnText="got_it"
      >
        <BodyText textAlign="center" fontFamily={STYLES.FONT_WORKSANS_M}>
          {getDico(isMale ? 'description_2_ridez_plus' : 'description_4_ridez_plus')}
        </BodyText>
      </CenterInfoModal>
    </>
  )
})

const styles = StyleSheet.create({title: {fontSize: 24, lineHeight: 32}})
