/*
 * Holds the parts that the two profile forms share: the hook that gathers what rows are built
 * from, the rendering of rows as form fields, and the page around the groups. A form builds its
 * rows from `useRowSources` and passes the groups to `Groups`, which calls back through
 * `renderRows` for the content of each card. Until the profile is loaded, the page shows a
 * placeholder or a retry instead.
 */
import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {heightPercentageToDP, selectBrandLengthUnit} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {
  EditMyAccountPlaceHolder,
  FailedState,
  Field,
  Icon,
  ScrollView,
  SPACING,
  UpdateFieldMyProfile,
  type UpdateFieldMyProfileProps,
} from '#/app/ui/kit/uiKit'
import {percentageMatchFieldGroupProfile} from '#/core/config/formatting'
import type {FormValues} from '#/core/store/actions/forms'
import {getMyProfile} from '#/core/store/actions/myProfile'
import type {AnswerLists} from './answerLists'
import {PercentageAndStyleItem} from './PercentageAndStyleItem'
import type {Row, RowGroup, RowSources} from './rows'

/**
 * One shared object, so the selector returns the same reference while the form has no values. A
 * new `{}` on each call would look like a change and cause needless renders.
 */
const NO_VALUES = {}

export function useRowSources(form: string): RowSources {
  return {
    profile: useAppSelector(state => state.monprofil.monprofil),
    values: useAppSelector(state => state.form[form]?.values ?? NO_VALUES),
    unit: useAppSelector(selectBrandLengthUnit),
  }
}

/**
 * The variant's name becomes a prop set to true, so `iconYou` renders as `iconYou={true}`. Without
 * a variant nothing is added.
 */
export const RowIcon = ({icon, variant}: Pick<Row, 'icon' | 'variant'>) => (
  <Icon name={icon} width={16} height={20} {...(variant && {[variant]: true})} />
)

interface PickerRowsProps extends Pick<UpdateFieldMyProfileProps, 'isMe' | 'isYou' | 'bottomOption'> {
  rows: Row[]
  lists: AnswerLists
}

/**
 * The order of the props matters. The row's `picker` comes after the common props and can override
 * them, even with undefined. A row without a title shows its label as the title.
 */
export function PickerRows({rows, lists, ...common}: PickerRowsProps) {
  const {getDico} = useDictionary()
  return rows.map(({field, label, title = label, header, icon, variant, picker}) => (
    <Field
      key={field}
      name={field}
      component={UpdateFieldMyProfile}
      data={lists[field]}
      label={getDico(label)}
      title={getDico(title)}
      titleScreen={header}
      renderLeftFilterItem={<RowIcon icon={icon} variant={variant} />}
      {...common}
      {...picker}
    />
  ))
}

interface GroupsProps {
  groups: RowGroup[]
  values: FormValues
  /**
   * `place` is the group's index, counted from 0.
   */
  renderRows: (rows: Row[], place: number) => ReactNode
}

/** The page of both forms, with the groups of rows once the profile is loaded. */
export function Groups({groups, values, renderRows}: GroupsProps) {
  const dispatch = useDispatch()
  // Taken from the shared info because the retry runs exactly when the profile has no uuid yet.
  const uuid = useAppSelector(state => Number(state.sharedInfo.uuid))
  const isLoaded = useAppSelector(state => Boolean(state.monprofil.monprofil.uuid))
  // While a retry is fetching, this is false, so the placeholder comes back in place of the error.
  const hasFailed = useAppSelector(({monprofil}) => !monprofil.isFetching && monprofil.error !== '')
  if (!isLoaded) {
    return hasFailed ? <FailedState onRetry={() => dispatch(getMyProfile(uuid))} /> : <EditMyAccountPlaceHolder />
  }
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.page}
    >
      {groups.map(({title, rows, counted}, place) => (
        <PercentageAndStyleItem
          key={title}
          labelGroup={title}
          percentageGroup={percentageMatchFieldGroupProfile(counted, values)}
          contentGroup={renderRows(rows, place)}
          customStyleGroup={place > 0 && styles.later}
        />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: {padding: SPACING.SPACE_16, paddingBottom: 48},
  later: {marginTop: heightPercentageToDP(4.2)},
})
