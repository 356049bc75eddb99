/*
 * Switches between two forms and a preview of the same profile, and saves on the way out of a
 * form. The visible tab decides which form `useSave` works on, and the handlers call `save` before
 * they change the view. The preview reads the stored profile instead of the forms, so an edit
 * appears there once it has reached the store. `EditorPage` fills the forms for the full editor
 * and for the routes with a single form.
 */
import {type ReactNode, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {ProfileDetail} from '#/app/features/profile/ProfileDetail'
import {widthPercentageToDP} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {
  DefaultHeader,
  Icon,
  type IconName,
  RowSpace,
  SmallText,
  SPACING,
  STYLES,
  TabViewCustom,
  Touchable,
} from '#/app/ui/kit/uiKit'
import {CRITERIA_FORM, PROFILE_FORM} from '#/core/store/actions/myProfile'
import {EditCriteria} from './EditCriteria'
import {EditProfile} from './EditProfile'
import {useFilledForms, useSave} from './useEditorForms'

const MY_CARD = 1
const MY_CRITERIA = 2

/**
 * Calls `useFilledForms` above its children, so a form opened by its own route is filled in the
 * same way as in the tabs.
 */
function EditorPage({children}: {children: ReactNode}) {
  const {getDico} = useDictionary()
  useFilledForms()
  return (
    <View style={styles.screen}>
      <DefaultHeader title={getDico('edit_my_profil')} right={null} />
      {children}
    </View>
  )
}

interface ModeButtonProps {
  title: string
  icon: IconName
  isCurrent: boolean
  isIconLast?: boolean
  onPress: () => void
}

/**
 * The current mode is given by colour and, for screen readers, by `aria-pressed`. `isIconLast`
 * reverses the row, which puts the icon after the title.
 */
function ModeButton({title, icon, isCurrent, isIconLast, onPress}: ModeButtonProps) {
  const color = isCurrent ? STYLES.PASTEL_GREEN_1 : STYLES.PASTEL_GREEN_2
  return (
    <Touchable aria-pressed={isCurrent} onPress={onPress} style={[styles.mode, isIconLast && styles.reversed]}>
      <Icon name={icon} size={widthPercentageToDP(6.2)} color={color} />
      <SmallText fontFamily={STYLES.FONT_WORKSANS_SB} color={color}>
        {title}
      </SmallText>
    </Touchable>
  )
}

function Preview() {
  const {monprofil: profile, photos, isFetching} = useAppSelector(state => state.monprofil)
  // Before the profile has loaded there is no member to show.
  if (!profile.uuid) return null
  // Others see neither photos that wait for approval nor refused ones.
  const shown = photos.filter(({state}) => state === 'APPROVED')
  return (
    <View style={styles.preview}>
      <ProfileDetail
        uuid={profile.uuid}
        profile={profile}
        photos={shown}
        isFetchingProfile={isFetching}
        isPreview
        hideAction
        viewOnly
      />
    </View>
  )
}

/**
 * The editor of the member's profile: the answers and the wishes in two tabs, and a preview. Each form is saved when
 * the member leaves it.
 */
export function EditMyProfile() {
  const {getDico} = useDictionary()
  const [activeTab, setActiveTab] = useState(MY_CARD)
  const [isEditing, setEditing] = useState(true)
  // Follows the tab even during the preview, so a return to editing opens the form that was left.
  const form = activeTab === MY_CARD ? PROFILE_FORM : CRITERIA_FORM
  // The preview has no form to save: `showPreview` has already sent the one that was open.
  const save = useSave(isEditing ? form : undefined)

  // `save` still belongs to the form of this render, so it sends the tab being left, not the one
  // being opened. A press on the current tab saves nothing.
  function showTab(tab: number) {
    if (tab !== activeTab) save()
    setActiveTab(tab)
  }

  function showPreview() {
    save()
    setEditing(false)
  }

  // Just one of the two forms is mounted at a time, and neither during the preview. Their values
  // survive because both are created with `destroyOnUnmount: false`.
  return (
    <EditorPage>
      <RowSpace style={styles.modes}>
        <ModeButton
          title={getDico('age_filter_config')}
          icon="IconPencilProfile"
          isCurrent={isEditing}
          onPress={() => setEditing(true)}
        />
        <ModeButton
          title={getDico('insight')}
          icon="IconEyeMyProfile"
          isCurrent={!isEditing}
          isIconLast
          onPress={showPreview}
        />
      </RowSpace>
      {isEditing ? (
        <TabViewCustom
          isStyleMyProfile
          data={[
            {id: MY_CARD, name: getDico('my_card')},
            {id: MY_CRITERIA, name: getDico('my_criterias')},
          ]}
          activeTab={activeTab}
          onTabPress={showTab}
          tabContainerStyle={styles.tabs}
          renderContent={() => (activeTab === MY_CARD ? <EditProfile /> : <EditCriteria />)}
        />
      ) : (
        <Preview />
      )}
    </EditorPage>
  )
}

// Each form also has its own route, where nothing is saved.
export const EditProfileAlone = () => (
  <EditorPage>
    <EditProfile />
  </EditorPage>
)

export const EditCriteriaAlone = () => (
  <EditorPage>
    <EditCriteria />
  </EditorPage>
)

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.WHITE},
  modes: {paddingHorizontal: SPACING.SPACE_24, paddingVertical: SPACING.SPACE_8},
  mode: {minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_8},
  reversed: {flexDirection: 'row-reverse'},
  tabs: {marginHorizontal: SPACING.SPACE_16, marginBottom: SPACING.SPACE_8},
  // A profile extends below a header by this much, but there is no header here.
  preview: {
    flex: 1,
    paddingTop: SPACING.SPACE_32,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    overflow: 'hidden',
  },
})
