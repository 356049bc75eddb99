import {useEffect, useLayoutEffect} from 'react'
import {
  useAppSelector,
  useAppStore,
  useOnForegroundBackground,
  useSliceChange,
  useUnmountEffect,
} from '#/app/hooks/appHooks'
import {acceptForm, changeForm} from '#/core/store/actions/forms'
import {
  CRITERIA_FORM,
  getMyProfile,
  PROFILE_FORM,
  postProfileAnswer,
  updateFirstname,
  updateMyProfil,
} from '#/core/store/actions/myProfile'
import {sameData} from '#/core/store/collections'
import {isChanged} from '#/core/store/forms'
import type {RootState} from '#/core/store/rootReducer'
import {backButton} from '#/platform/backButton'
import {markSent, overtaken, refill} from './edits'
import {
  buildEditCriteriaValues,
  buildEditProfileValues,
  criteriaToSend,
  ownAnswersToSend,
  type QuestionAnswer,
} from './formValues'

const FORMS = {[PROFILE_FORM]: buildEditProfileValues, [CRITERIA_FORM]: buildEditCriteriaValues}

type EditorForm = keyof typeof FORMS

const isUnderWay = ({monprofil, updatedProfil, updatedFirstname, postProfilAnswer}: RootState) =>
  [monprofil, updatedProfil, updatedFirstname, postProfilAnswer].some(({isFetching}) => isFetching)

/** Reloads the profile if it was loaded before the service's origins, as at the first start: its origins are null then. */
function useKnownOrigins() {
  const {dispatch} = useAppStore()
  const uuid = useAppSelector(state => state.monprofil.monprofil.uuid)
  const isDue = useAppSelector(({monprofil: {monprofil}, origins}) => {
    const listed = [monprofil.myProfilInfo, monprofil.yourProfilInfo].flatMap(info => info?.origin)
    return Boolean(origins.data.length) && listed.includes(null)
  })
  useEffect(() => {
    if (isDue && uuid) dispatch(getMyProfile(uuid))
  }, [isDue, uuid, dispatch])
}

type Store = ReturnType<typeof useAppStore>

function fill(store: Store) {
  const state = store.getState()
  for (const [name, build] of Object.entries(FORMS)) {
    const saved = build(state.monprofil.monprofil)
    if (saved) for (const action of refill(name, state.form[name], saved, isUnderWay(state))) store.dispatch(action)
  }
}

/** Keeps both forms filled with the profile, except the fields that the member has edited. */
export function useFilledForms() {
  const store = useAppStore()
  useKnownOrigins()

  const refillAll = () => fill(store)
  useLayoutEffect(() => fill(store), [store])
  useSliceChange('monprofil', refillAll)
  useSliceChange('updatedProfil', refillAll)
  useSliceChange('updatedFirstname', refillAll)
  useSliceChange('postProfilAnswer', refillAll)
}

/** In the background no message is shown, and the visible form is sent even if it is unchanged. */
function saveForms({dispatch, getState}: Store, isInBackground: boolean, shown?: EditorForm) {
  const {form: forms, monprofil} = getState()
  const {uuid} = monprofil.monprofil
  if (!uuid) return

  function take(name: EditorForm) {
    const form = forms[name]
    if (!form || !Object.keys(form.values).length) return undefined
    if (!isChanged(form) && !(isInBackground && name === shown)) return undefined
    for (const action of markSent(name, form)) dispatch(action)
    return form
  }

  const own = take(PROFILE_FORM)
  if (own) {
    // These two have their own requests.
    const {firstname, profileAnswer, ...answers} = own.values as {
      firstname?: string
      profileAnswer?: QuestionAnswer[]
    }
    if (firstname && firstname !== own.initial.firstname) dispatch(updateFirstname(firstname))
    if (profileAnswer && !sameData(profileAnswer, own.initial.profileAnswer)) dispatch(postProfileAnswer(profileAnswer))
    dispatch(updateMyProfil(uuid, {me: ownAnswersToSend(answers)}, isInBackground, acceptForm(PROFILE_FORM, answers)))
  }
  const wishes = take(CRITERIA_FORM)?.values
  if (wishes)
    dispatch(updateMyProfil(uuid, {you: criteriaToSend(wishes)}, isInBackground, acceptForm(CRITERIA_FORM, wishes)))
}

/** Sends the edits when the member leaves the editor or the app. Returns the function that does so at other times. */
export function useSave(shown: EditorForm | undefined) {
  const store = useAppStore()
  const save = () => saveForms(store, false)
  useOnForegroundBackground(undefined, () => saveForms(store, true, shown))
  // Covers all ways of leaving the screen: the arrow, a swipe, or a link that leads elsewhere.
  useUnmountEffect(save)
  useEffect(
    () =>
      backButton.add(() => {
        saveForms(store, false)
        return false
      }),
    [store],
  )
  return save
}

/**
 * At the start, sends the edits that were unsaved when the app was closed, unless they were changed on another phone
 * since.
 */
export function useLeftEdits() {
  const store = useAppStore()
  useSliceChange(
    'monprofil',
    ({monprofil}) => {
      const {form: forms} = store.getState()
      const left = Object.entries(FORMS).filter(([name]) => isChanged(forms[name]))
      if (!left.length) return
      for (const [name, build] of left) {
        const form = forms[name]!
        for (const field of overtaken(form, build(monprofil) ?? {}))
          store.dispatch(changeForm(name, field, form.initial[field]))
      }
      fill(store)
      saveForms(store, true)
    },
    (now, before) => Boolean(now.monprofil.uuid) && !before.monprofil.uuid,
  )
}
