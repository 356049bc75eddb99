/*
 * Draws a member's round picture with its badges, and turns presses on it into requests to the
 * caller. On the member's own profile a press leads to adding a photo, and on another's it asks
 * for the gallery. Whether the gallery is open is the caller's state, passed back through
 * `isShowGallery`; only the picker sheet's open state is kept here. The member's data may come
 * from a list, from the full profile, or briefly from a newly chosen main photo.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {Icon} from '#/app/ui/icons/Icon'
import {LoadingMaterialIndicator} from '#/app/ui/kit/buttons/LoadingMaterialIndicator'
import {Centered} from '#/app/ui/kit/primitives/styledPrimitives'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {BodyText} from '#/app/ui/kit/primitives/textStyles'
import {Avatar} from '#/app/ui/member/Avatar'
import type {Picture, Utilisateur} from '#/core/model/member'
import {type GalleryActions, ProfilGallery} from './ProfilGallery'
import {ProfilUpdatePicturePopup} from './ProfilUpdatePicturePopup'

interface ProfilPicturesProps extends GalleryActions {
  /**
   * Without it no avatar is drawn, even if `fromProfil` is given.
   */
  profil?: Utilisateur
  /** The same member as a list has them. It takes precedence over `profil`. */
  fromProfil?: Utilisateur
  photos?: readonly Picture[]
  /** The photo that was just chosen as the main one, while `isPendingSetMainPhoto`. */
  mainPhoto?: Picture
  isPendingSetMainPhoto?: boolean
  isFetchingMedias?: boolean
  isBlocked?: boolean
  showContactIcon?: boolean
  isShowGallery?: boolean
  initialPictureIndex?: number
  firstRefusedPictureIndex?: number
  /** Called on the member's own profile, in place of opening the picker. */
  onClick?: () => void
  onShowGallery?: () => void
  /**
   * `position` is the index of the photo to open at. Closing calls it with false and 0.
   */
  onShowMyGallery?: (open: boolean, position: number) => void
}

/**
 * A status that isn't listed gives undefined, and then no dot is drawn.
 */
const PRESENCE: Record<string, string> = {'status--online': STYLES.GREEN, 'status--away': STYLES.YELLOW}
/**
 * Five photos are shown as "5", six as "5+".
 */
const MOST_COUNTED = 5

/**
 * A member's picture over the lower edge of the cover, with the gallery that it opens. The caller makes every change.
 */
export function ProfilPictures(props: ProfilPicturesProps) {
  const {profil, fromProfil, photos = [], isMyProfil, uploadingPhoto, onShowGallery, onShowMyGallery} = props
  const [isPickerOpen, setPickerOpen] = useState(false)
  const member = fromProfil ?? profil
  // Lets the new main photo appear before the profile itself has changed. A leftover `mainPhoto`
  // is ignored once the change is no longer pending, and `fromProfil` still wins over it.
  const pending = props.isPendingSetMainPhoto ? props.mainPhoto : undefined
  // While the change is pending on a profile with private photos, the picture is blurred here and
  // its `cachedImage` is turned off.
  const isHidden = Boolean(pending && profil?.photoPrivate)
  const mayBrowse = !props.isFetchingMedias && !profil?.photoPrivate
  const presence = !isMyProfil && PRESENCE[member?.getStatusOnline() ?? '']
  // Loaded photos are counted first, then the number that the list gives. With no photos loaded
  // and 3 in the list, the counter shows 3. A missing or unreadable number becomes 0, which hides
  // the counter, as does one's own profile.
  const count = isMyProfil ? 0 : photos.length || Number(fromProfil?.pictures) || 0

  // On one's own profile `onClick` takes the place of the picker. During an upload neither is
  // used: the press falls through to the gallery, under the same conditions as for another member.
  function pressPicture() {
    if (isMyProfil && !uploadingPhoto) return props.onClick ? props.onClick() : setPickerOpen(true)
    if (mayBrowse && photos.length) onShowGallery?.()
  }
  // Unlike the picture, the counter doesn't need loaded photos, because its number may come from
  // the list. It does nothing if either source says that the member is blocked.
  const pressCounter = () => mayBrowse && !props.isBlocked && !profil?.isBlocked && onShowGallery?.()

  // The gallery gets all the props first and the specific ones after them, so the order matters:
  // on one's own profile, closing must go to `onShowMyGallery` even if `onCloseGallery` was
  // passed. It is mounted only when there are photos.
  return (
    <View style={styles.row}>
      <Touchable accessibilityLabel="my-profile-avatar" activeOpacity={1} onPress={pressPicture}>
        {profil && (
          <Avatar
            thumbnail={(fromProfil ?? pending ?? profil).thumbnail}
            entity={member?.entity}
            isHijab={fromProfil?.isHijab ?? profil.isHijab}
            showContactIcon={props.showContactIcon}
            borderRadius={50}
            cachedImage={!isHidden}
            blurRadius={isHidden ? 25 : 0}
          />
        )}
        {presence && <View style={[styles.presence, {backgroundColor: presence}]} />}
        {isMyProfil && uploadingPhoto && (
          <Centered style={StyleSheet.absoluteFill}>
            <LoadingMaterialIndicator size={132} color={STYLES.GREEN} />
          </Centered>
        )}
        {isMyProfil && (
          <Centered style={styles.camera}>
            <Icon name="IconCamera" width={16} height={14} color={STYLES.WHITE} />
          </Centered>
        )}
      </Touchable>
      {count > 0 && (
        <Touchable onPress={pressCounter} style={styles.counter}>
          <BodyText color={STYLES.PRIMARY_COLOR}>{count > MOST_COUNTED ? `${MOST_COUNTED}+` : count}</BodyText>
        </Touchable>
      )}
      {isMyProfil && (
        <ProfilUpdatePicturePopup
          open={isPickerOpen}
          onHidePopup={() => setPickerOpen(false)}
          photos={photos}
          firstRefusedPictureIndex={props.firstRefusedPictureIndex}
          onShowGallery={position => onShowMyGallery?.(true, position)}
          onUploadPictures={props.onUploadPictures}
        />
      )}
      {photos.length > 0 && (
        <ProfilGallery
          {...props}
          photos={photos}
          isShowGallery={Boolean(props.isShowGallery)}
          onCloseGallery={isMyProfil ? () => onShowMyGallery?.(false, 0) : props.onCloseGallery}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {zIndex: 10, alignItems: 'center', marginTop: -68, paddingHorizontal: 20},
  presence: {position: 'absolute', right: 10, bottom: 10, width: 10, height: 10, borderRadius: 5},
  camera: {
    position: 'absolute',
    right: 5,
    bottom: 2,
    width: 30,
    height: 30,
    borderRadius: 15,
    backgroundColor: '#45aef3',
  },
  counter: {
    position: 'absolute',
    top: 0,
    right: 15,
    width: 35,
    height: 35,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: STYLES.WHITE,
  },
})
