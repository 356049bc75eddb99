import {useState} from 'react'
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {useDispatch} from 'react-redux'
import {useAfter} from '#/app/hooks/useAfter'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {openContactServicePopup} from '#/core/store/actions/myProfile'
import {Step} from '../../kit/layouts/Step'
import {FilterListItem} from '../pickers/FilterListItem'
import {FilterModal} from '../pickers/FilterModal'
import {BirthdayField} from './BirthdayField'

/** The page needs this long to slide away before the customer service's form opens. */
const CLOSING_MS = 1000

interface BirthdateProps {
  /** A dictionary key. */
  label?: string
  /** As the row shows it. */
  birthdate?: string
  /** "YYYY-MM-DD" */
  defaultBirthday?: string
  containerStyle?: StyleProp<ViewStyle>
}

/** The row of a birth date that only the customer service can change. It opens a page that says so. */
export function Birthdate({label = 'my_birthday', birthdate, defaultBirthday, containerStyle}: BirthdateProps) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const after = useAfter()
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)

  function contactService() {
    close()
    after(CLOSING_MS, () => dispatch(openContactServicePopup()))
  }

  return (
    <>
      <FilterListItem
        label={getDico(label)}
        value={birthdate}
        onTouch={() => setOpen(!isOpen)}
        renderLeftFilterItem={<Icon name="IconHalfHeart" width={16} height={20} />}
        iconRight={<Icon name="IconInfo" iconFullBg width={16} height={20} />}
      />
      <FilterModal visible={isOpen} onDismiss={close} isHiddenBack containerStyle={containerStyle}>
        <Step
          titleScreen="age"
          title={getDico('my_age_title')}
          styleTitle={styles.title}
          onBack={close}
          enableScrollView
          buttons={[{type: 'primary', title: 'close', onPress: close}]}
        >
          <BirthdayField
            input={{value: defaultBirthday}}
            isShowAge
            isContactService
            onContactService={contactService}
          />
        </Step>
      </FilterModal>
    </>
  )
}

const styles = StyleSheet.create({title: {textAlign: 'center'}})
