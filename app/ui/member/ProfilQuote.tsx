/*
 * Shows a member's summary behind a quotation mark, folded to a fixed length until it is expanded.
 * A summary that still awaits approval replaces everything else and has no controls. A translation
 * is requested at the first press of the link and kept in state together with the text it belongs
 * to, so that further presses only switch between the two versions.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {cutTo} from '#/app/helpers/text/texts'
import {useRequestOutcome} from '#/app/hooks/useRequestOutcome'
import {useDictionary, useLocale} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {Glyph} from '#/app/ui/kit/primitives/Glyph'
import {Link} from '#/app/ui/kit/primitives/Link'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {BodyText, SmallText} from '#/app/ui/kit/primitives/textStyles'
import type {Utilisateur} from '#/core/model/member'
import {getBioTranslation} from '#/core/store/actions/profiles'

const FOLDED_LENGTH = 100
/**
 * Indents the first line past the 20 point wide mark, which is positioned absolutely and takes no
 * room itself. No-break spaces keep the indent from being split at a line end.
 */
const ROOM_FOR_MARK = '\u00A0'.repeat(6)

/**
 * Spreading counts code points, so a simple emoji counts as one and not as two. A text of exactly
 * 100 is not long and gets no toggle.
 */
const isLong = (text: string) => [...text].length > FOLDED_LENGTH
const folded = (text: string) => cutTo(text, FOLDED_LENGTH)

const Quote = ({text}: {text: string}) => (
  <View>
    <Icon name="IconQuote" width={20} height={13} style={styles.mark} />
    <BodyText>{ROOM_FOR_MARK + text}</BodyText>
  </View>
)

interface ProfilQuoteProps {
  profil: Pick<Utilisateur, 'uuid' | 'summary' | 'summaryDetectLanguage' | 'myProfilInfo'>
  isMyProfil?: boolean
}

/** A member's summary as a quotation. It can be expanded, and translated for a viewer who reads another language. */
export function ProfilQuote({profil, isMyProfil}: ProfilQuoteProps) {
  const {getDico} = useDictionary()
  const language = useLocale()
  const own = isMyProfil ? profil.myProfilInfo : undefined
  // `||` lets an empty own summary fall back to the public one.
  const summary = own?.summary || profil.summary || ''
  const [isMore, setMore] = useState(false)
  const [fetched, setFetched] = useState<{of: string; text: string; isShown: boolean}>()
  // A translation counts only for the summary it was made from. Once the summary changes, the
  // original is shown and the next press requests a new translation.
  const translation = fetched?.of === summary ? fetched : undefined
  // The uuid is compared because the answer may belong to another profile; an empty translation is
  // ignored too.
  const send = useRequestOutcome('bioTranslation', {
    onSuccess({data, uuid}) {
      if (data?.translation && uuid === profil.uuid) setFetched({of: summary, text: data.translation, isShown: true})
    },
  })

  // Stands after the hooks, which must run in the same order at each render.
  if (own?.summaryTmp) {
    return (
      <View style={styles.block}>
        <Quote text={folded(own.summaryTmp)} />
        <SmallText color={STYLES.GRAY_COLOR_2}>{getDico('summary_in_pending_mode')}</SmallText>
      </View>
    )
  }

  const text = translation?.isShown ? translation.text : summary
  if (!text) return null
  // Without a detected language there is no link, since nothing tells whether the viewer can read
  // the text.
  const detected = profil.summaryDetectLanguage
  const onTranslateClick = () =>
    translation
      ? setFetched({...translation, isShown: !translation.isShown})
      : send(getBioTranslation(Number(profil.uuid)))
  return (
    <View style={styles.block}>
      <Quote text={isMore ? text : folded(text)} />
      {isLong(text) && (
        <Touchable aria-expanded={isMore} onPress={() => setMore(!isMore)} style={styles.toggle}>
          <SmallText>{getDico(isMore ? 'view_less' : 'view_more')}</SmallText>
          <Glyph name={isMore ? 'chevron-up' : 'chevron-down'} />
        </Touchable>
      )}
      {!isMyProfil && detected && !detected.includes(language) ? (
        <Link
          text={getDico(translation?.isShown ? 'show_original' : 'show_translation')}
          color={STYLES.PASTEL_GREEN_23}
          onPress={onTranslateClick}
          style={styles.link}
        />
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  block: {gap: SPACING.SPACE_8},
  mark: {position: 'absolute', top: 6, left: 0},
  toggle: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end'},
  link: {alignSelf: 'flex-start'},
})
