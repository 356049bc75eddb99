/*
 * This full-screen page explains either the photo filter or the age filter, under a shared
 * picture. The photo text depends on whether the member is a man and has photos, and the age text
 * is always the same two paragraphs. Only on the photo page, and only for members who aren't men,
 * the switch of the filter follows the text.
 */
import {StyleSheet, useWindowDimensions} from 'react-native'
import {getDicoByEntity, selectHasNoPhotos, selectIsMan} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {BodyText, DefaultHeader, FullScreenModal, ScrollView, SPACING} from '#/app/ui/kit/uiKit'
import type {DialogProps} from '../SettingsPage'
import {FilterPicture} from './FilterPicture'
import {PhotoFilterSwitch} from './PhotoFilterSwitch'

export function FilterInfoModal({filter, visible, onDismiss}: DialogProps & {filter: 'photo' | 'age'}) {
  const {getDico} = useDictionary()
  const isMan = useAppSelector(selectIsMan)
  const hasNoPhotos = useAppSelector(selectHasNoPhotos)
  const width = useWindowDimensions().width - SPACING.SPACE_24
  const aboutPhotos = getDicoByEntity('photo_filtre_description', isMan ? 1 : 2, getDico)
  // The second line advises him to add a photo.
  const [reason = ''] = aboutPhotos.split('\n')
  // A man with photos reads only the first line of the description, and everyone else reads all of
  // it. Each text is also its own React key, so the two age texts must differ.
  const texts =
    filter === 'photo'
      ? [isMan && !hasNoPhotos ? reason : aboutPhotos]
      : [getDico('age_info_condition'), getDico('age_info_rules')]
  return (
    <FullScreenModal visible={visible} onDismiss={onDismiss}>
      <DefaultHeader
        title={getDico(filter === 'photo' ? 'photo_filtre' : 'age_filter')}
        backIconName="close"
        onBackPress={onDismiss}
        right={null}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <FilterPicture width={width} height={width * 0.688} />
        {texts.map(text => (
          <BodyText key={text} textAlign="center" style={styles.text}>
            {text}
          </BodyText>
        ))}
        {filter === 'photo' && !isMan && <PhotoFilterSwitch />}
      </ScrollView>
    </FullScreenModal>
  )
}

const styles = StyleSheet.create({
  content: {alignItems: 'center', gap: SPACING.SPACE_16, paddingVertical: SPACING.SPACE_32},
  text: {marginHorizontal: SPACING.SPACE_24},
})
