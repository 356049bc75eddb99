/*
 * A bottom sheet with a shield, a title, a partly emphasised explanation and one button. It
 * changes nothing itself: the button calls the same `onDismiss` that the sheet gets, and the
 * caller owns `visible`.
 */
import {StyleSheet} from 'react-native'
import {splitTitleBold} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  BodyText,
  BottomModal,
  BtnGreen,
  BtnTextWhite,
  Centered,
  HeadingText,
  Icon,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'

/** Explains why a message with contact details was not sent. */
export function ProtectAccountModal({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  // The split description alternates plain and emphasised runs, so odd places get the medium font:
  // of runs 0, 1 and 2, only 1 stands out. An emphasised run's text is also its key, so these runs
  // have to differ from each other.
  return (
    <BottomModal visible={visible} onDismiss={onDismiss} showClose>
      <Centered style={styles.body}>
        <Icon name="IconShield" />
        <HeadingText role="heading" textAlign="center">
          {getDico('protect_account_title')}
        </HeadingText>
        <BodyText textAlign="center">
          {splitTitleBold(getDico('protect_account_description')).map((run, place) =>
            place % 2 ? (
              <BodyText key={run} fontFamily={STYLES.FONT_WORKSANS_M}>
                {run}
              </BodyText>
            ) : (
              run
            ),
          )}
        </BodyText>
      </Centered>
      <BtnGreen onPress={onDismiss}>
        <BtnTextWhite>{getDico('i_report_message')}</BtnTextWhite>
      </BtnGreen>
    </BottomModal>
  )
}

const styles = StyleSheet.create({body: {gap: SPACING.SPACE_16, marginBottom: SPACING.SPACE_32}})
