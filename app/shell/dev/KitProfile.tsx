/*
 * Shows the pieces of a member's profile around one sample member and three bundled pictures. The
 * head is mounted twice, as one's own profile and as another member's, and each copy keeps its own
 * photos and gallery state. Edits to the pictures replace the array in state, so the shared
 * constants keep their starting values, and the cover's thumbnail follows the first photo.
 */
import {Asset} from 'expo-asset'
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import * as kit from '#/app/ui/kit/uiKit'
import {type Picture, Utilisateur} from '#/core/model/member'

/**
 * `file` is the number that Metro gives for a required image; expo-asset turns it into a URI, used
 * for both the full picture and the thumbnail.
 */
function photoOf(id: number, state: Picture['state'], file: number): Picture {
  const {uri} = Asset.fromModule(file)
  return {id, state, url: uri, thumbnail: uri}
}

/**
 * Each path is a literal inside `require` because Metro resolves it while bundling; a path built
 * in photoOf wouldn't be found. The last photo is the sample of a refused one.
 */
const PHOTOS = [
  photoOf(1, 'APPROVED', require('#/assets/images/faces/woman-personas.png')),
  photoOf(2, 'APPROVED', require('#/assets/images/faces/woman-star.png')),
  photoOf(3, 'DELETED', require('#/assets/images/faces/woman2-personas.png')),
]

const MEMBER = new Utilisateur({
  uuid: 2001,
  username: 'amina',
  entity: 2,
  age: 29,
  city: 'Lyon',
  online: 1,
  visibleSmile: true,
  summaryDetectLanguage: 'fr',
  summary:
    'J’aime les longues marches, les repas en famille et les livres qu’on se prête. Je cherche quelqu’un avec qui bâtir un foyer paisible.',
})

const SKELETONS = {
  ProfilCoverPlaceholder: kit.ProfilCoverPlaceholder,
  ProfilNumberPhotosPlaceholder: kit.ProfilNumberPhotosPlaceholder,
  ProfilButtonsPlaceholder: kit.ProfilButtonsPlaceholder,
  ProfilDestinyInfoPlaceholder: kit.ProfilDestinyInfoPlaceholder,
  ProfilOriginPlaceholder: kit.ProfilOriginPlaceholder,
  ProfilDistancePlaceholder: kit.ProfilDistancePlaceholder,
  ProfilListPlaceholder: kit.ProfilListPlaceholder,
  ProfilSimilarItemPlaceholder: kit.ProfilSimilarItemPlaceholder,
  ProfilPlaceholder: kit.ProfilPlaceholder,
}

function Head({isMyProfil}: {isMyProfil?: boolean}) {
  const [photos, setPhotos] = useState(PHOTOS)
  // Open flag and start index change together, so the gallery doesn't render once with an old
  // index.
  const [gallery, setGallery] = useState({isOpen: false, index: 0})
  // Rebuilt on each render to carry the current first photo. The overrides must follow the spread
  // to win over MEMBER's values, and `?.` leaves the thumbnail undefined once the last photo is
  // deleted.
  const profile = new Utilisateur({...MEMBER, thumbnail: photos[0]?.thumbnail, displayUpdateFirstname: isMyProfil})
  // Compares by reference, not by id, so the callbacks must hand back the same object they were
  // given. Making the second photo the default turns 1, 2, 3 into 2, 1, 3.
  const without = (photo: Picture) => photos.filter(other => other !== photo)
  // Another member's view gets the first two photos, which leaves out the refused third. The
  // refused index starts at 2 and becomes -1 once that photo is deleted. An upload goes to the
  // end, with the current time as its id.
  return (
    <View>
      <kit.ProfilCover profile={profile} isMyProfil={isMyProfil} />
      <kit.ProfilPictures
        profil={profile}
        photos={isMyProfil ? photos : photos.slice(0, 2)}
        isMyProfil={isMyProfil}
        isShowGallery={gallery.isOpen}
        initialPictureIndex={gallery.index}
        firstRefusedPictureIndex={photos.findIndex(({state}) => state === 'DELETED')}
        onShowGallery={() => setGallery({isOpen: true, index: 0})}
        onCloseGallery={() => setGallery({isOpen: false, index: 0})}
        onShowMyGallery={(isOpen, index) => setGallery({isOpen, index})}
        onSetDefaultPicture={photo => setPhotos([photo, ...without(photo)])}
        onDeletePicture={photo => setPhotos(without(photo))}
        onUploadPictures={({uri}) =>
          setPhotos([...photos, {id: Date.now(), state: 'DEFAULT', url: uri, thumbnail: uri}])
        }
      />
    </View>
  )
}

export const ProfilePieces = () => (
  <>
    <View style={styles.wide}>
      <Head isMyProfil />
      <Head />
      <kit.ProfileButtons profil={MEMBER} myProfile={{entity: 1}} />
      <kit.ProfilAlertAgeCriteria profil={{matchAgeCriteria: false}} />
      <kit.SectionContent title="SectionContent" content={MEMBER.summary} />
    </View>
    <kit.ProfilQuote profil={MEMBER} />
    <kit.RowSpace>
      <kit.ProfilScore score={0.3} entity={1} />
      <kit.ProfilScore score={0.75} entity={2} />
      <kit.ProfilScore score={1} entity={1} />
    </kit.RowSpace>
    {Object.entries(SKELETONS).map(([name, Skeleton]) => (
      <View key={name} style={styles.skeleton}>
        <kit.CaptionText>{name}</kit.CaptionText>
        <Skeleton />
      </View>
    ))}
  </>
)

/**
 * Caps tall skeletons at 460 and cuts off the rest, so that a full-page one doesn't stretch the
 * list.
 */
const styles = StyleSheet.create({
  wide: {marginHorizontal: -kit.SPACING.SPACE_24, gap: kit.SPACING.SPACE_16},
  skeleton: {maxHeight: 460, overflow: 'hidden'},
})
