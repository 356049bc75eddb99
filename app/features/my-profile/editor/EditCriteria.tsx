/*
 * Builds the partner form from criteria groups, whose rows are all pickers with a cancel option at
 * the bottom. The form isn't destroyed on unmount, so its values survive a change of tab, when the
 * editor replaces this component with the other form.
 */
import {useDictionary} from '#/app/hooks/appHooks'
import {Form} from '#/app/ui/kit/higherOrderComponents'
import {CRITERIA_FORM} from '#/core/store/actions/myProfile'
import {buildCriteriaAnswerLists, useAnswerLists} from './answerLists'
import {criteriaGroups} from './criteriaRows'
import {Groups, PickerRows, useRowSources} from './formParts'

function Criteria() {
  const {getDico} = useDictionary()
  const sources = useRowSources(CRITERIA_FORM)
  const lists = useAnswerLists(buildCriteriaAnswerLists)
  return (
    <Groups
      groups={criteriaGroups(sources)}
      values={sources.values}
      renderRows={rows => <PickerRows rows={rows} lists={lists} isYou bottomOption={{title: getDico('cancel')}} />}
    />
  )
}

/** The form about the partner whom the member is looking for. */
export const EditCriteria = Form({form: CRITERIA_FORM, destroyOnUnmount: false})(Criteria)
