/*
 * Exercises the sagas for saved searches and for the age and country filters on a test phone that
 * talks to a test service. A test dispatches an action with answersTo and compares the actions
 * that follow, often together with the state of the store. Where a failure is wanted, failNext
 * prepares the next answer of one endpoint beforehand. The table at the end leaves the plain
 * failure cases to testFailures.
 */
import {AgeFilter} from '#/core/model/account'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import {
  deleteFilter,
  deleteFilterError,
  deleteFilterSuccess,
  getAgeFilter,
  getAgeFilterAttempt,
  getAgeFilterError,
  getAgeFilterSuccess,
  getFilters,
  getFiltersError,
  postAgeFilter,
  postAgeFilterError,
  postAgeFilterSuccess,
  postCountryFilter,
  postCountryFilterError,
  postCountryFilterSuccess,
  postFilter,
  postFilterError,
  updateFilter,
  updateFilterError,
  updateFilterSuccess,
} from '#/core/store/actions/search'
import {NO, testFailures, toldOutcomes} from '#/core/testing/failures'
import {signedIn} from '#/core/testing/phone'

const searches = 'GET /api/v4/filters/{{pseudo}}'

const search = {title: 'Lyon', criterias: {age: [30, 40] as [number, number]}}

/**
 * A deletion is checked by the time of a search, not by its title, so this one needs a time as
 * well.
 */
const saved = {...search, time: 1}

test('a search is saved, renamed and deleted, and the list is updated each time', async () => {
  const phone = await signedIn('amina')
  const list = () => phone.state.filter.searchList
  const success = {success: {message: 'saved_search'}}

  const created = await phone.answersTo(postFilter(search))
  // The slice leaves out the first action, postFilterSuccess, which carries the reply of the
  // service. The toast comes before the reload here, while a renamed search is reloaded first.
  expect(created.slice(1, 3)).toEqual([displaySuccess('saved_search'), getFilters()])
  expect(list()).toEqual([expect.objectContaining(search)])

  // The entry is taken from the store because it has the time that the service gave it. The old
  // title is sent along with newTitle, and after the reload the list shows the new one as title.
  const renamed = await phone.answersTo(updateFilter({...list()[0]!, newTitle: 'Rhône'}))
  expect(renamed.slice(0, 3)).toEqual([updateFilterSuccess(success), getFilters(), displaySuccess('saved_search')])
  expect(list()).toEqual([expect.objectContaining({title: 'Rhône'})])

  const deleted = await phone.answersTo(deleteFilter(list()[0]!))
  expect(deleted.slice(0, 3)).toEqual([deleteFilterSuccess(), getFilters(), displaySuccess('settings_updated')])
  expect(list()).toEqual([])
})

test('a search that the service refuses to delete stays, and the member sees the reason', async () => {
  const phone = await signedIn('amina')
  const declined = [deleteFilterError('Has error while delete Filters!'), displayError(NO)]
  // A refusal may come as a list of messages in the body or as a single error. Both have to lead
  // to the same two actions.
  for (const fault of [{body: {error: [{message: NO}]}}, {error: NO}]) {
    phone.service.failNext('DELETE /api/v4/filters/{{pseudo}}/{{time}}', fault)
    expect(await phone.answersTo(deleteFilter(saved))).toEqual(declined)
  }
})

test('the member chooses by age and by country which members may write', async () => {
  const phone = await signedIn('amina')
  const filter = {enable: true, ageStart: 25, ageEnd: 40}
  // The order shows how two sagas interleave: getAgeFilter starts its own watcher, whose attempt
  // appears before the toast of the first saga, and the loaded filter comes last because it waits
  // for the service. The reply has age_start 25 and age_end 40, the store gets ageStart and
  // ageEnd.
  expect(await phone.answersTo(postAgeFilter(1, 25, 40))).toEqual([
    expect.objectContaining({isFetching: true}),
    postAgeFilterSuccess({enable: true, age_start: 25, age_end: 40} as object),
    getAgeFilter(),
    getAgeFilterAttempt(true),
    displaySuccess('settings_updated'),
    getAgeFilterSuccess(filter),
  ])
  // The saga reloads the profile before it reports the success. That is why getMyProfile is at
  // index 1, right after the attempt, and the success and its toast only at 3 and 4.
  const answers = await phone.answersTo(postCountryFilter(1, ['FR', 'BE']))
  const told = [postCountryFilterSuccess({message: 'settings_updated'}), displaySuccess('settings_updated')]
  expect(answers[1]).toEqual(getMyProfile(2001))
  expect(answers.slice(3, 5)).toEqual(told)
  expect(phone.state.monprofil.monprofil.countryFilter).toMatchObject({pays: ['FR', 'BE']})
})

test('a member who has set no ages is open to all', async () => {
  const phone = await signedIn('amina')
  // Null is a valid answer here, unlike a missing data field, and leaves the defaults of AgeFilter
  // untouched.
  phone.service.failNext('GET /api/v3/ageFilter', {body: {data: null}})
  const found = {...new AgeFilter()}
  expect((await phone.answersTo(getAgeFilter())).at(-1)).toEqual(getAgeFilterSuccess(found))
})

const notListed = getFiltersError('Has error while get Filters!')

const ageNotRead = getAgeFilterError('Has error while get age filter!')

const countriesNotSaved = postCountryFilterError('Has error while post country filter!')

// Each row gives the action to dispatch, the endpoint it calls and the exact actions expected
// after a refusal and after a request without a usable answer. The texts belong to the
// expectation: a search that can't be saved says "post" in one case and "save" in the other.
testFailures('amina', [
  {
    asked: getFilters(),
    endpoint: searches,
    refused: [notListed, catchError()],
    unanswered: [notListed, catchError()],
  },
  {
    asked: postFilter(search),
    endpoint: 'POST /api/v4/filters/{{pseudo}}',
    refused: [postFilterError('Has error while post Filters!'), displayError(NO)],
    unanswered: [postFilterError('Has error while save Filters!'), displayError(NO), catchError()],
  },
  {
    asked: updateFilter(saved),
    endpoint: 'PUT /api/v4/filters/{{pseudo}}/{{time}}',
    refused: [updateFilterError('Has error while update Filters!'), displayError(NO)],
    unanswered: [updateFilterError('Has error while update Filters!'), displayError(NO), catchError()],
  },
  {
    asked: getAgeFilter(),
    endpoint: 'GET /api/v3/ageFilter',
    refused: [ageNotRead, catchError()],
    unanswered: [ageNotRead],
  },
  {
    asked: postAgeFilter(1, 40, 25),
    endpoint: 'POST /api/v3/ageFilter',
    ...toldOutcomes(postAgeFilterError, 'Has error while get age filter!'),
  },
  {
    asked: postCountryFilter(1, ['FR']),
    endpoint: 'POST /api/v4/pays-filter',
    refused: [countriesNotSaved, displayError(NO)],
    unanswered: [countriesNotSaved, displayError('error_try_again'), catchError()],
  },
])
