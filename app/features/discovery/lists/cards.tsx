import {StyleSheet, View} from 'react-native'
import {checkAppQuorisant, getAppname, selectIsMan, translator, WEB_URL} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {HeadingText, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {settings} from '#/platform/settings'
import {EmbeddedVideo} from '#/platform/web/EmbeddedVideo'

export function Moderation() {
  const {getDico} = useDictionary()
  return (
    <View style={styles.moderation}>
      <HeadingText>{getDico('your_safety_is_our_priority')}</HeadingText>
      <SmallText>{getDico('a_moderation_team_is_available_24_7', {app_name: getAppname()})}</SmallText>
    </View>
  )
}

/** The setting has a pair of videos for each language, the men's video first. Velunora uses only the French ones. */
function videoFor(isMan: boolean) {
  const language = checkAppQuorisant() ? translator.locale : 'fr'
  const pair = language === 'fr' ? 0 : language === 'es' ? 1 : 2
  return settings.tutorialVideos[2 * pair + (isMan ? 0 : 1)]
}

/** A video with advice for new members. A build without videos in its settings doesn't show the card. */
export function Video() {
  const {getDico} = useDictionary()
  const isMan = useAppSelector(selectIsMan)
  const id = videoFor(isMan)
  if (!id) return null
  const title = isMan
    ? getDico('how_to_approach_woman', {app_name: getAppname()})
    : getDico('how_to_manage_inpersion_dating')
  return (
    <View style={styles.video}>
      <HeadingText role="heading">{title}</HeadingText>
      <View style={styles.player}>
        <EmbeddedVideo id={id} title={title} site={WEB_URL.PROD} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  moderation: {
    gap: SPACING.SPACE_8,
    marginTop: SPACING.SPACE_16,
    padding: SPACING.SPACE_16,
    borderRadius: 16,
    backgroundColor: STYLES.PASTEL_GREEN_5,
  },
  video: {gap: SPACING.SPACE_16, marginTop: SPACING.SPACE_16},
  player: {aspectRatio: 16 / 9, borderRadius: 16, overflow: 'hidden', backgroundColor: STYLES.PASTEL_GREEN_9},
})
