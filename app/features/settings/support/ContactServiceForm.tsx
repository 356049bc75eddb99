/*
 * Lets a member write a message with a subject and an optional screenshot. It validates and packs
 * the ticket, then hands it to ContactService, which sends it and keeps it if it fails. The
 * screenshot is also state of that parent, so it outlives this form, which is unmounted when the
 * popup closes. If packing fails, the form stays open with a toast.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {dataPhoto, showLibraryDevice} from '#/app/helpers/appUtils'
import {useAppStore, useDictionary, useOutsideService} from '#/app/hooks/appHooks'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {Field, Icon, Image, SmallText, SPACING, STYLES, Touchable, TwoButtonSubmit} from '#/app/ui/kit/uiKit'
import {displayError} from '#/core/store/actions/notices'
import {unionBy} from '#/core/store/collections'
import type {PickedPhoto} from '#/platform/photos/photoPicker'
import type {LocalFile} from '#/platform/photos/pictures'
import {Card, SettingsPage} from '../SettingsPage'
import {buildTicket, NO_CATEGORY, type TicketValues, validateMemberTicket} from './ticket'
import {CategoryField, TicketInput, useCategories} from './ticketFields'

interface ScreenshotProps {
  screenshot?: PickedPhoto
  /**
   * Called without a photo, it removes the chosen one.
   */
  onScreenshot: (photo?: PickedPhoto) => void
}

function Screenshot({screenshot, onScreenshot}: ScreenshotProps) {
  const {getDico} = useDictionary()
  const {setStateStatusSomeServices} = useOutsideService()

  // If the library returns no photo, the first asset is undefined and the current choice stays as
  // it is.
  function choose() {
    setStateStatusSomeServices(true)
    showLibraryDevice({purpose: 'support'}, ({assets: [photo]}) => photo && onScreenshot(photo))
  }

  if (!screenshot) {
    return (
      <Touchable onPress={choose} style={[styles.screenshot, styles.add]}>
        <Icon name="IconPlus" color={STYLES.PASTEL_GREEN_1} />
        <SmallText fontFamily={STYLES.FONT_WORKSANS_M}>{getDico('get_screenshot')}</SmallText>
      </Touchable>
    )
  }
  return (
    <View style={styles.screenshot}>
      <Image source={screenshot.uri} aria-hidden style={styles.thumbnail} />
      <SmallText style={styles.text}>{getDico('chosen_photo')}</SmallText>
      <Touchable accessibilityLabel={getDico('delete')} hitSlop={15} onPress={() => onScreenshot(undefined)}>
        <Icon name="IconDeleteServiceClient" />
      </Touchable>
    </View>
  )
}

interface MessageProps extends FormInputs, ScreenshotProps {
  /**
   * Receives the packed ticket for sending and the plain values, with which the form can be filled
   * again after a failure.
   */
  onSubmit: (ticket: FormData, values: TicketValues) => void
  onDismiss: () => void
}

function Message({handleSubmit, screenshot, onScreenshot, onSubmit, onDismiss}: MessageProps) {
  const {getDico} = useDictionary()
  const store = useAppStore()
  const categories = useCategories()
  const [isPacking, setPacking] = useState(false)
  // The placeholder comes first, under the value that validateMemberTicket refuses. As it makes
  // this list never empty, the picker below gets an empty list until categories exist; otherwise
  // CategoryField would never show its waiting sign.
  const options = unionBy(
    ({id}) => id,
    [{id: NO_CATEGORY, name: getDico('label_choose_option_contact_service')}, ...categories],
  )

  const submit = handleSubmit<TicketValues>(async values => {
    const refuseFile = () => store.dispatch(displayError('invalid_file_type'))
    // The comparison turns an unset state into false. An undefined value would disappear from the
    // ticket's JSON.
    const member: {xmppConnected: boolean; screenshot?: LocalFile} = {
      xmppConnected: store.getState().signin.isConnectedInRealTime === true,
    }
    // The callback adds the file to the same object that buildTicket receives, so it must have run
    // before buildTicket reads the screenshot.
    if (screenshot) dataPhoto(screenshot, refuseFile, file => Object.assign(member, {screenshot: file}))
    setPacking(true)
    // As the second argument of then, refuseFile handles only a rejection of buildTicket, such as
    // an unreadable screenshot. An error from onSubmit isn't reported as a wrong file type.
    await buildTicket(values, categories, member).then(ticket => onSubmit(ticket, values), refuseFile)
    setPacking(false)
  })

  return (
    <SettingsPage
      icon="IconServiceClientMyProfile"
      title={getDico('customer_service')}
      onBack={onDismiss}
      footer={
        <TwoButtonSubmit
          textRight={getDico('send')}
          loading={isPacking}
          onPressLeftButton={onDismiss}
          onPressRightButton={submit}
        />
      }
    >
      <Card style={styles.card}>
        <CategoryField options={categories.length ? options : []} />
        <Field name="body" component={TicketInput} placeholder={getDico('write_a_message_here')} multiline />
        <Screenshot screenshot={screenshot} onScreenshot={onScreenshot} />
      </Card>
    </SettingsPage>
  )
}

export const ContactServiceForm = Form({form: 'ContactServiceForm', validate: validateMemberTicket})(Message)

const styles = StyleSheet.create({
  card: {padding: SPACING.SPACE_16},
  screenshot: {minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_12},
  add: {justifyContent: 'center', borderRadius: 24, backgroundColor: STYLES.PASTEL_GREEN_8},
  thumbnail: {width: 46, height: 46, borderRadius: 8},
  text: {flex: 1},
})
