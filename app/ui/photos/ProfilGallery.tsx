/*
 * Shows photos in a full-screen carousel, where each page has a header bar above the picture. On
 * the member's own profile the header also tells the photo's standing, or lets them make it the
 * main photo or delete it. These actions go to the callbacks in `GalleryActions`, which pass
 * unchanged from the gallery through each page to its header. A refused photo is covered by an
 * overlay that offers to add another.
 */
import {useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {getBoxShadow, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Notification} from '#/app/ui/banners/XmppMessages'
import {ConfirmModal} from '#/app/ui/kit/dialogs/ConfirmModal'
import {CloseButton} from '#/app/ui/kit/modals/CloseButton'
import {FullScreenModal} from '#/app/ui/kit/modals/FullScreenModal'
import {CarouselSlider} from '#/app/ui/kit/pagers/CarouselSlider'
import {Glyph} from '#/app/ui/kit/primitives/Glyph'
import {Link} from '#/app/ui/kit/primitives/Link'
import {RowSpace} from '#/app/ui/kit/primitives/styledPrimitives'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {SmallText} from '#/app/ui/kit/primitives/textStyles'
import {PhotoGalleryPlaceholder} from '#/app/ui/member/profilePlaceholders'
import type {Picture} from '#/core/model/member'
import {Image} from '../kit/primitives/Image'
import {RefusedPhotoOverlay, type RefusedPhotoOverlayProps} from './RefusedPhotoOverlay'

/**
 * Kept apart from the gallery's other props so that a component that wraps the gallery can accept
 * the same callbacks and hand them on.
 */
export interface GalleryActions extends RefusedPhotoOverlayProps {
  isMyProfil?: boolean
  onCloseGallery?: () => void
  /**
   * Offered for a photo that is neither refused nor at index 0.
   */
  onSetDefaultPicture?: (photo: Picture) => void
  /**
   * Called only after the member has confirmed.
   */
  onDeletePicture?: (photo: Picture) => void
}

interface ProfilGalleryProps extends GalleryActions {
  photos: readonly Picture[]
  isShowGallery: boolean
  initialPictureIndex?: number
}

type PageProps = GalleryActions & {photo: Picture; index: number}

/**
 * Takes the icon first and returns the renderer for the carousel, which draws nothing while
 * `isEnabled` is false.
 */
const arrow = (name: 'leftcircleo' | 'rightcircleo') => (isEnabled: boolean) =>
  isEnabled && <Glyph name={name} size={35} color={STYLES.WHITE} />

/** A member's photos in full screen, one at a time. */
export function ProfilGallery({photos, isShowGallery, initialPictureIndex, ...actions}: ProfilGalleryProps) {
  // The window's size sets both the slide and the place of the arrows: a height of 800 puts their
  // container at (800 - 165) / 2 = 317.5 from the top. `hideNavIndex` holds a page's own index
  // where the photo is refused and undefined elsewhere, so an approved photo followed by a refused
  // one gives [undefined, 1].
  const {width, height} = useWindowDimensions()
  return (
    <FullScreenModal visible={isShowGallery} onDismiss={actions.onCloseGallery} style={styles.black}>
      <CarouselSlider
        data={photos}
        renderItem={({item, index}) => <Page key={item.id} {...actions} photo={item} index={index} />}
        index={initialPictureIndex}
        sliderWidth={width}
        sliderHeight={height}
        containerStyle={styles.fill}
        inactiveSlideScale={1}
        asyncNav
        asyncnavStyle={styles.strip}
        isMyProfil={actions.isMyProfil}
        nav
        hideNavIndex={photos.map(({state}, page) => (state === 'DELETED' ? page : undefined))}
        navContainerStyle={[styles.controls, {top: (height - 165) / 2}]}
        renderPrev={arrow('leftcircleo')}
        renderNext={arrow('rightcircleo')}
      />
      <Notification />
    </FullScreenModal>
  )
}

/**
 * Each page tracks its own loading, and the key by photo id keeps that state with its photo when
 * the list changes. The placeholder stays until the image has loaded, and remains if loading
 * fails.
 */
function Page(props: PageProps) {
  const {photo} = props
  const [isLoaded, setLoaded] = useState(false)
  return (
    <View style={styles.fill}>
      <ProfilGalleryHeader {...props} />
      <View style={[styles.fill, styles.clipped]}>
        {!isLoaded && <PhotoGalleryPlaceholder />}
        <Image
          source={photo.url}
          contentFit="contain"
          onLoad={() => setLoaded(true)}
          onError={() => setLoaded(false)}
          accessibilityLabel=""
          pointerEvents="none"
          style={StyleSheet.absoluteFill}
        />
        {photo.state === 'DELETED' && <RefusedPhotoOverlay {...props} />}
      </View>
    </View>
  )
}

/**
 * Without `isMyProfil` the bar has only the close button. The confirmation's open state lives
 * here, so each page has its own.
 */
function ProfilGalleryHeader({photo, index, isMyProfil, ...actions}: PageProps) {
  const {getDico} = useDictionary()
  const {top} = useSafeAreaInsets()
  const [isConfirmOpen, setConfirmOpen] = useState(false)
  const isRefused = photo.state === 'DELETED'
  // The bin is left out both for a refused photo and for one that still awaits moderation.
  const mayDelete = !isRefused && photo.state !== 'DEFAULT'

  // Refusal is tested before position, so a refused photo at index 0 is labelled as refused and
  // not as the main photo.
  const state =
    isRefused || index === 0 ? (
      <SmallText color={STYLES.PRIMARY_COLOR}>{getDico(isRefused ? 'photo_refuse' : 'main_photo')}</SmallText>
    ) : (
      <Link
        text={getDico('choice_as_default_photo')}
        color={STYLES.PRIMARY_COLOR}
        onPress={() => actions.onSetDefaultPicture?.(photo)}
      />
    )
  // The box is drawn even without the icon, so it keeps its width of 24 in the bar.
  const bin = (
    <View style={styles.bin}>
      {mayDelete && (
        <Touchable accessibilityLabel={getDico('delete')} hitSlop={10} onPress={() => setConfirmOpen(true)}>
          <Glyph name="delete-forever" color={STYLES.RED} />
        </Touchable>
      )}
    </View>
  )
  // The height includes the safe area: with an inset of 47 the bar is 87 high, and the padding
  // leaves 40 for its content.
  return (
    <RowSpace style={[styles.bar, {height: 40 + top, paddingTop: top}]}>
      <CloseButton size={22} color={STYLES.PRIMARY_COLOR} onPress={actions.onCloseGallery} />
      {isMyProfil && state}
      {isMyProfil && bin}
      <ConfirmModal
        visible={isConfirmOpen}
        textHeader={getDico('are_you_sure_want_to_delete_photo')}
        submitBtnText={getDico('delete')}
        redConfirm
        onDismiss={() => setConfirmOpen(false)}
        onSubmit={() => {
          // The dialog closes first, so it doesn't depend on how the caller carries out the
          // deletion.
          setConfirmOpen(false)
          actions.onDeletePicture?.(photo)
        }}
      />
    </RowSpace>
  )
}

const styles = StyleSheet.create({
  black: {backgroundColor: STYLES.BLACK},
  fill: {flex: 1},
  clipped: {overflow: 'hidden'},
  strip: {paddingLeft: 8},
  controls: {position: 'absolute', left: 10, right: 10, minHeight: 35},
  bar: {paddingHorizontal: 20, backgroundColor: STYLES.WHITE, ...getBoxShadow()},
  bin: {width: 24},
})
