/*
 * Lets the member change the first name while the profile still permits it, and otherwise explains
 * why it is locked. Typed text stays in local state until `submit` accepts it; then the screen
 * goes back and the name is put in the profile form. The explanation card offers two ways out, and
 * both close the card before anything else opens.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {isUsernameValid} from '#/app/helpers/appUtils'
import {useAfter, useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {HELP_CENTRE, openLinkInappbrowser, type ScreenProps} from '#/app/navigation/appNavigation'
import {BodyText, Hint, Icon, InlineLink, InputBordered, SmallText, SPACING, STYLES, Step} from '#/app/ui/kit/uiKit'
import {changeForm} from '#/core/store/actions/forms'
import {openContactServicePopup, PROFILE_FORM} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {ExplanationCard} from '../ExplanationCard'
import {CENTRED} from './rows'

/**
 * The card closes in this time. A web page that opened earlier would close with it on an iPhone, and the card would stay
 * as an invisible layer that receives every press.
 */
const CLOSING_MS = 500

function WhyOnlyOnce({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const after = useAfter()
  // Makes a press handler that dismisses the card first and runs `next` after the closing time.
  // Both links need it, since a popup or page opened at once would meet a card that is still
  // closing.
  const leaveFor = (next: () => void) => () => {
    onDismiss()
    after(CLOSING_MS, next)
  }
  // The spaces are part of the text because JSX drops the line breaks between the links and the
  // word.
  const or = ` ${getDico('or')} `
  return (
    <ExplanationCard
      visible={visible}
      onDismiss={onDismiss}
      title={getDico('why_can_you_only_change_your_username_once')}
    >
      <BodyText textAlign="center">{getDico('you_can_only_change_your_first_name_once')}</BodyText>
      <View style={styles.reason}>
        <Icon name="IconSecurity" size={24} />
        <SmallText style={styles.fill}>{getDico('for_security_and_authenticity_reasons')}</SmallText>
      </View>
      <SmallText textAlign="center">
        <InlineLink onPress={leaveFor(() => dispatch(openContactServicePopup()))}>{getDico('contact_us')}</InlineLink>
        {or}
        <InlineLink onPress={leaveFor(() => openLinkInappbrowser(HELP_CENTRE))}>{getDico('help')}</InlineLink>
      </SmallText>
    </ExplanationCard>
  )
}

/** The first name can be changed once. The new name is written to the editor's form, which sends it. */
export function ChangeFirstname({navigation}: ScreenProps<'ChangeFirstname'>) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  // Before the profile has loaded the name is empty, which also keeps the button disabled.
  const name = useAppSelector(state => state.monprofil.monprofil.name) ?? ''
  const editable = useAppSelector(state => Boolean(state.monprofil.monprofil.displayUpdateFirstname))
  const loading = useAppSelector(state => state.updatedFirstname.isFetching)
  const [typed, setTyped] = useState<string>()
  const [isExplaining, setExplaining] = useState(false)
  // `typed` is undefined until the first edit. An emptied input gives '', which `??` keeps, so
  // clearing the field doesn't bring the saved name back.
  const firstname = typed ?? name

  // The button already blocks an empty or unchanged name, but three spaces would pass there and
  // are stopped here. After a refusal the screen stays open with the typed text, and the form is
  // untouched.
  function submit() {
    if (!firstname.trim()) return void dispatch(displayError('error_firstname_can_not_be_empty'))
    if (!isUsernameValid(firstname)) return void dispatch(displayError('pseudo_can_not_include_special_character'))
    navigation.goBack()
    dispatch(changeForm(PROFILE_FORM, 'firstname', firstname))
  }

  return (
    <>
      <Step
        titleScreen="firstname"
        title={getDico('my_name_is')}
        styleTitle={CENTRED}
        enableScrollView
        onBack={() => navigation.goBack()}
        buttons={[
          {
            type: 'primary',
            title: 'to_register',
            loading,
            disabled: !firstname || !editable || loading || firstname === name,
            onPress: submit,
          },
        ]}
      >
        <InputBordered
          input={{name: 'firstname', value: firstname, onChange: setTyped}}
          accessibilityLabel="input-username"
          placeholder={getDico('add_your_first_name')}
          isClearable={editable}
          textColor={editable ? STYLES.PASTEL_GREEN_2 : STYLES.GRAY_COLOR_2}
          containerStyle={{backgroundColor: editable ? STYLES.WHITE : STYLES.GRAY_COLOR_1}}
          textInputProps={{editable, autoCorrect: false}}
        />
        <Hint>
          {editable ? (
            getDico('description_username')
          ) : (
            <InlineLink onPress={() => setExplaining(true)}>{getDico('you_already_changed_it_once')}</InlineLink>
          )}
        </Hint>
      </Step>
      <WhyOnlyOnce visible={isExplaining} onDismiss={() => setExplaining(false)} />
    </>
  )
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  reason: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    padding: SPACING.SPACE_16,
    borderWidth: 1,
    borderColor: STYLES.BORDER_COLOR_2,
    borderRadius: 16,
  },
})
