/*
 * Draws the member's photo slots as a grid of tiles, with one bottom sheet shared between them. A
 * press records the slot and its index in `chosen`, and that record decides what the sheet offers:
 * a filled slot gets options of its own, an empty one the choice between camera and library. A
 * picked photo then goes to the caller with the index from `chosen`. No photo is kept here, so the
 * tiles change only when the caller passes other `slots`.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch} from 'react-redux'
import {SPACING} from '#/app/config/theme'
import {heightPercentageToDP} from '#/app/helpers/look/screenSize'
import type {TextKey} from '#/app/i18n/translations'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import type {IconName} from '#/app/ui/icons/iconSet'
import type {ModalOption} from '#/app/ui/kit/modals/options'
import type {PictureUploadFile} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {RefusedExamples} from './ListRulePhotos'
import {PictureItem} from './PictureItem'
import {ProfilUpdatePicturePopup} from './ProfilUpdatePicturePopup'
import {MOST_SLOTS, type Slot} from './photoSlots'

interface ChoosePhotoAvatarProps {
  /** The filled slots. The first one is the main photo. */
  slots: readonly Slot[]
  statusBlurPhoto?: boolean
  /** For a member who must add a photo: two larger slots, and examples of refused photos. */
  isStyleForcePhotoStep1?: boolean
  /** Called with the index of the pressed slot, which may be empty. */
  onPicked: (photo: PictureUploadFile, index: number) => void
  onMakeMain: (slot: Slot) => void
  onDelete: (slot: Slot) => void
}

/**
 * Slot indexes, row by row. A forced member gets the single row [0, 1] instead.
 */
const ROWS = [
  [0, 1, 2],
  [3, 4, 5],
]

/** The grid of the member's own photos. A press on a slot opens a sheet with its options. */
export function ChoosePhotoAvatar(props: ChoosePhotoAvatarProps) {
  const {isStyleForcePhotoStep1: isForced} = props
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  // Slots past the limit are neither drawn nor compared with a newly picked file.
  const slots = props.slots.slice(0, MOST_SLOTS)
  const [isOpen, setOpen] = useState(false)
  // Keeps its value while the sheet closes, and until the picker has returned.
  const [chosen, setChosen] = useState<{index: number; slot?: Slot}>({index: 0})

  function press(index: number) {
    const slot = slots[index]
    // A stored photo that awaits moderation can't be changed, so its press gives a notice and
    // opens no sheet. Once a pick covers the photo the sheet opens, since the pick itself can
    // still be changed. An index without a slot passes this check too.
    if (!slot?.pick && slot?.stored.state === 'DEFAULT') return void dispatch(displayError('photo_under_moderation'))
    setChosen({index, slot})
    setOpen(true)
  }

  // Replacing a photo leaves the sheet open and only drops the slot from `chosen`. For slot 2,
  // `{index: 2, slot}` becomes `{index: 2}`: `option` is then undefined, the sheet falls back to
  // camera and library, and the picked photo is reported for index 2.
  function optionsFor(slot: Slot) {
    const row = (key: TextKey, icon: IconName, onAction: () => void): ModalOption => ({
      label: getDico(key),
      iconComponent: <Icon name={icon} size={20} />,
      onAction,
    })
    const closing = (run: (slot: Slot) => void) => () => {
      setOpen(false)
      run(slot)
    }
    // Index 0 is falsy, so the main photo isn't offered to become the main photo.
    return [
      ...(chosen.index ? [row('put_in_main_photo', 'IconMainPhoto', closing(props.onMakeMain))] : []),
      row('change_photo_upload', 'IconRefresh', () => setChosen({index: chosen.index})),
      row('delete', 'IconTrash', closing(props.onDelete)),
    ]
  }

  const tile = (index: number) => {
    // An index past the last slot gives an empty object, which is drawn as an upload tile. A pick
    // hides the stored photo that it replaces, along with its refused mark.
    const {stored, pick} = slots[index] ?? {}
    return (
      <PictureItem
        key={index}
        index={index}
        thumbnail={pick?.uri ?? stored?.thumbnail}
        isBlur={props.statusBlurPhoto}
        isLocalImage={Boolean(pick)}
        isPendingPhoto={stored?.state === 'DEFAULT'}
        isRefused={!pick && stored?.state === 'DELETED'}
        isFlexStyle
        customStyleIcon={20}
        customStyleImage={{height: heightPercentageToDP(isForced ? 17 : 11.5)}}
        onPress={() => press(index)}
      />
    )
  }

  return (
    <View style={styles.grid}>
      {(isForced ? [[0, 1]] : ROWS).map(row => (
        <View key={row[0]} style={styles.row}>
          {row.map(tile)}
        </View>
      ))}
      {isForced && <RefusedExamples />}
      <ProfilUpdatePicturePopup
        open={isOpen}
        onHidePopup={() => setOpen(false)}
        option={chosen.slot && optionsFor(chosen.slot)}
        data={slots.flatMap(({pick}) => pick ?? [])}
        backdropOpacity={0.1}
        onUploadPictures={photo => props.onPicked(photo, chosen.index)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  grid: {gap: SPACING.SPACE_16},
  row: {flexDirection: 'row', gap: SPACING.SPACE_8},
})
