/*
 * Fills `CenterInfoModal` with the texts and the bell of this prompt. It has no state of its own:
 * the parent decides when it is visible and what its two callbacks do.
 */
import {useDictionary} from '#/app/i18n/useDictionary'
import {CenterInfoModal} from '#/app/ui/kit/dialogs/CenterInfoModal'
import {Glyph} from '#/app/ui/kit/primitives/Glyph'
import {IconInBox, PrimaryText} from '#/app/ui/kit/primitives/styledPrimitives'

interface AskEvolveProfileModalProps {
  visible: boolean
  onDismiss: () => void
  /**
   * `MainPrompts` answers by hiding this dialog and showing the questionnaire after a pause of
   * 1000 ms. The turn in the queue doesn't end until that second step is dismissed.
   */
  onAccept: () => void
}

/** Asks the member to answer the missing questions of the profile. */
export function AskEvolveProfileModal({visible, onDismiss, onAccept}: AskEvolveProfileModalProps) {
  const {getDico} = useDictionary()
  return (
    <CenterInfoModal
      visible={visible}
      onDismiss={onDismiss}
      icon={
        <IconInBox>
          <Glyph name="bell-outline" size={42} />
        </IconInBox>
      }
      title={getDico('optimize_your_profile')}
      btnText="fill"
      onPress={onAccept}
    >
      <PrimaryText lineHeight={22} textAlign="center">
        {getDico('we_added_new_fields_complete_them_match')}
      </PrimaryText>
    </CenterInfoModal>
  )
}
