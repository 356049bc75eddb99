/*
 * Lays out the body of a profile from top to bottom: titled blocks about the member, the
 * biography, a few answer cards, and last the block about the wished partner. Values come from two
 * sources, `guest` and `profile`, and are looked up field by field. The section lists decide the
 * titles, the order and the keys, while each block receives the whole set of answers together with
 * its own keys.
 */
import {Fragment, memo} from 'react'
import {StyleSheet} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {ImageClip, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {toldAnswers} from '#/core/model/followUps'
import type {MemberFields, Picture} from '#/core/model/member'
import {display} from '#/platform/display'
import {ProfileAnswerCard} from '../answers/ProfileAnswerCard'
import {ProfileBiography} from './ProfileBiography'
import {ProfileInfoSection} from './ProfileInfoSection'
import {ownSections, wishedKeys} from './sectionKeys'

interface ProfileSectionsProps {
  uuid: number
  guest?: MemberFields | null
  profile?: MemberFields | null
  photos?: readonly Picture[]
  canReaction: boolean
  /**
   * Leaves out the distance and the marks on matching wishes; the answer cards get the flag too.
   */
  viewOnly?: boolean
  isPreview?: boolean
  sendSource?: boolean
}

const MOST_ANSWERS = 3

/** All sections of a member's profile, with the photos in between. */
export const ProfileSections = memo(function ProfileSections(props: ProfileSectionsProps) {
  const {uuid, guest, profile, photos, viewOnly} = props
  const {getDico} = useDictionary()
  // A truthy value of `guest` wins. Because of `||`, a 0 or an empty string there falls through to
  // `profile`, just like a missing field.
  const known = <Field extends keyof MemberFields>(field: Field) => guest?.[field] || profile?.[field]
  // `Number` lets the string '2' count like the number. A missing value gives NaN, so the sections
  // and wordings for men are used.
  const isFemale = Number(known('entity')) === 2
  const told = toldAnswers(known('myProfilInfo'), known('yourProfilInfo'))
  const bio = known('summary')
  // The list comes whole from one source and is not merged. An empty list in `guest` doesn't hide
  // the answers in `profile`.
  const answers = (guest?.profileAnswers?.length ? guest : profile)?.profileAnswers ?? []
  return (
    <>
      {ownSections(isFemale, !viewOnly).map(({title, keys, photo}) => (
        <Fragment key={title}>
          <ProfileInfoSection
            title={getDico(title)}
            data={told.me}
            renderKey={keys}
            distance={known('distance') || 0}
            isFemale={isFemale}
          />
          {photo && (
            <ImageClip
              photo={photos?.[photo]}
              displayWidth={display.window().width - 2 * SPACING.SPACE_16}
              isPreview={props.isPreview}
              photoPrivate={profile?.photoPrivate}
              style={styles.photo}
            />
          )}
        </Fragment>
      ))}
      {bio ? <ProfileBiography bio={bio} /> : null}
      {answers.slice(0, MOST_ANSWERS).map(answer => (
        <ProfileAnswerCard
          key={`${uuid} ${answer.question_id}`}
          uuid={uuid}
          answerId={answer.question_id}
          sentence={answer.question_sentence}
          content={answer.content}
          canReaction={props.canReaction}
          viewOnly={viewOnly}
          sendSource={props.sendSource}
        />
      ))}
      <ProfileInfoSection
        title={getDico('i_search')}
        data={told.you}
        renderKey={wishedKeys(isFemale)}
        isYou
        isFemale={isFemale}
        matchedCriteria={viewOnly ? undefined : profile?.matchedCriteria}
      />
    </>
  )
})

const styles = StyleSheet.create({photo: {marginBottom: 34, borderRadius: 16, backgroundColor: STYLES.GRAY_COLOR_1}})
