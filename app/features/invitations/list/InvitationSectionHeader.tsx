/*
 * Titles a section of the invitations, with an optional help button beside the title and an
 * optional link to the last refusals at the other end. Both appear only if their callback is
 * given.
 */
import {StyleSheet} from 'react-native'
import {BtnText, Icon, Row, RowSpace, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {RefusalsLink} from './EmptyItem'

interface InvitationSectionHeaderProps {
  title: string
  /**
   * Opens the last refusals. Leave it out where the link would be out of place.
   */
  viewLastRefuse?: () => void
  /** Only for the header of the super invitations. */
  onShowSuperInvitationDes?: () => void
}

export const InvitationSectionHeader = (props: InvitationSectionHeaderProps) => (
  <RowSpace style={styles.header}>
    <Row style={styles.title}>
      <BtnText role="heading" style={styles.text}>
        {props.title}
      </BtnText>
      {props.onShowSuperInvitationDes && (
        <Touchable accessibilityLabel="super-invitation-help" hitSlop={20} onPress={props.onShowSuperInvitationDes}>
          <Icon name="IconCircleQuestionProfile" width={16} height={16} color={STYLES.PASTEL_GREEN_2} />
        </Touchable>
      )}
    </Row>
    {props.viewLastRefuse && <RefusalsLink onPress={props.viewLastRefuse} />}
  </RowSpace>
)

/**
 * The row may wrap: if title and link don't fit side by side, the link moves to a second line, and
 * `rowGap` separates the two.
 */
const styles = StyleSheet.create({
  header: {
    minHeight: 22,
    flexWrap: 'wrap',
    columnGap: SPACING.SPACE_12,
    rowGap: SPACING.SPACE_8,
    marginTop: SPACING.SPACE_16,
    marginBottom: SPACING.SPACE_8,
    marginHorizontal: SPACING.SPACE_24,
  },
  title: {gap: SPACING.SPACE_8},
  text: {textAlign: 'left'},
})
