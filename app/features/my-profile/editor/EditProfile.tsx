/*
 * Lays out the form about the member: the first group mixes pickers with special fields, and the
 * other groups are plain pickers. Rows and current values come from `useRowSources`, and answer
 * lists from `useAnswerLists`. The first name is edited on a screen of its own and the birth date
 * comes straight from the profile, so neither is a `Field` here.
 */
import dayjs from 'dayjs'
import {useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {Form} from '#/app/ui/kit/higherOrderComponents'
import {Birthdate, Field, FilterListItem, ListInputModal, SmallText} from '#/app/ui/kit/uiKit'
import {VALUE_KEEP_ON_MYSELF} from '#/core/model/answerTables'
import type {ProfilInfo} from '#/core/model/profilInfo'
import {changeForm} from '#/core/store/actions/forms'
import {PROFILE_FORM} from '#/core/store/actions/myProfile'
import {buildMyAnswerLists, useAnswerLists} from './answerLists'
import {Groups, PickerRows, RowIcon, useRowSources} from './formParts'
import {ListLocationModal} from './place/ListLocationModal'
import {profileGroups} from './profileRows'
import {ProfileAnswer} from './questions/ProfileAnswer'
import type {Row} from './rows'

/**
 * Spread into the field as its limits: a bio of 59 characters is refused and one of 60 accepted.
 */
const SUMMARY = {min: 60, maxInput: 500}

/**
 * An empty text is allowed only if a bio is saved, because then it means deletion. While
 * `summaryTmp` holds a bio awaiting moderation, a notice takes the place of the button.
 */
function SummaryField({saved}: {saved?: ProfilInfo}) {
  const {getDico} = useDictionary()
  const waiting = getDico('your_bio_awaiting_moderation_take_up_to_24_hours_modify_once_it_approved')
  return (
    <Field
      name="summary"
      component={ListInputModal}
      {...SUMMARY}
      label={getDico('description_edit_9_my_profile')}
      title={getDico('description_additional_8_profile_details')}
      titleScreen="description_edit_9_my_profile"
      placeholder={getDico('description_additional_19_profile_details')}
      minMaxText="description_additional_9_profile_details"
      allowEmpty={Boolean(saved?.summary)}
      replaceBtn={saved?.summaryTmp ? <SmallText>{waiting}</SmallText> : undefined}
      renderLeftFilterItem={<RowIcon icon="IconBioEditProfile" />}
      multiline
      isMe
    />
  )
}

function OwnAnswers() {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const sources = useRowSources(PROFILE_FORM)
  const lists = useAnswerLists(buildMyAnswerLists)
  const {profile, values} = sources
  // Without a date this stays '', and the `&&` below skips the formatting; dayjs would turn
  // undefined into today.
  const {birthdate = ''} = profile

  const keepPrivate = {id: VALUE_KEEP_ON_MYSELF, title: getDico('keep_it_for_myself')}
  // The pickers in all groups share the same lists and end with the option to keep the answer
  // private.
  const pickers = (rows: Row[]) => <PickerRows rows={rows} lists={lists} isMe bottomOption={keepPrivate} />

  // The first row goes above the town and the rest below it, so the order of rows in this group
  // decides what appears there. The town's name is written to the form as `city`, apart from
  // `location`, so the row can show it before a save.
  const aboutMe = (rows: Row[]) => (
    <>
      <FilterListItem
        label={getDico('description_edit_1_my_profile')}
        value={String(values.firstname || getDico('to_fill'))}
        onTouch={() => NavigationService.navigate('ChangeFirstname')}
        renderLeftFilterItem={<RowIcon icon="IconContactMyProfile" />}
      />
      <Birthdate
        label="my_age"
        birthdate={birthdate && dayjs(birthdate).format('DD/MM/YYYY')}
        defaultBirthday={birthdate}
      />
      {pickers(rows.slice(0, 1))}
      <Field
        name="location"
        component={ListLocationModal}
        label={getDico('i_live_in')}
        valueText={values.city as string | undefined}
        onNamed={(city: string) => dispatch(changeForm(PROFILE_FORM, 'city', city))}
        renderLeftFilterItem={<RowIcon icon="IconDomicileMyProfile" variant="isIconEdit" />}
      />
      {pickers(rows.slice(1))}
      <SummaryField saved={profile.myProfilInfo} />
      <Field
        name="profileAnswer"
        component={ProfileAnswer}
        label={getDico('description_edit_10_my_profile')}
        renderLeftFilterItem={<RowIcon icon="IconFlyStar" />}
        isLastItem
      />
    </>
  )

  // `place` is 0 for the first group, which therefore gets the special fields; later groups get
  // pickers alone.
  return (
    <Groups
      groups={profileGroups(sources)}
      values={values}
      renderRows={(rows, place) => (place ? pickers(rows) : aboutMe(rows))}
    />
  )
}

/** The form about the member. */
export const EditProfile = Form({form: PROFILE_FORM, destroyOnUnmount: false})(OwnAnswers)
