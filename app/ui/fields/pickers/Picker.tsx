import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {Step, type StepButton, type StepProps} from '../../kit/layouts/Step'
import {FilterListItem, type FilterListItemProps, type RowLooks} from './FilterListItem'
import {FilterModal} from './FilterModal'
import type {Whose} from './rowText'

type StepLooks = Pick<
  StepProps,
  | 'title'
  | 'subTitle'
  | 'titleScreen'
  | 'styleTitle'
  | 'styleSubTitle'
  | 'styleBody'
  | 'enableScrollView'
  | 'enableScrollViewBody'
>

/** What a screen sets for any picker: the look of its row and the head of its page. */
export interface PickerLooks extends RowLooks, StepLooks, Whose, Pick<FilterListItemProps, 'isHiddenValue'> {
  containerStyle?: StyleProp<ViewStyle>
}

interface PickerProps {
  looks: PickerLooks
  /** What the row shows. */
  answer: FilterListItemProps['value']
  isOpen: boolean
  onOpen: () => void
  /** Called by the page's back arrow, and by the phone's back button unless `ignoresBackButton` is set. */
  onBack: () => void
  ignoresBackButton?: boolean
  buttons: StepButton[]
  children: ReactNode
}

/** A row with the form's answer, and the page on which the member edits a draft of it. */
export function Picker({looks, answer, isOpen, onOpen, onBack, ignoresBackButton, buttons, children}: PickerProps) {
  return (
    <>
      <FilterListItem
        label={looks.label}
        value={answer}
        onTouch={onOpen}
        renderLeftFilterItem={looks.renderLeftFilterItem}
        isLastItem={looks.isLastItem}
        isHiddenValue={looks.isHiddenValue}
        labelStyle={looks.labelStyle}
        fieldStyle={looks.fieldStyle}
        fieldContainerStyle={looks.fieldContainerStyle}
      />
      <FilterModal
        visible={isOpen}
        onDismiss={ignoresBackButton ? () => {} : onBack}
        isHiddenBack
        avoidKeyboard
        containerStyle={looks.containerStyle}
      >
        <Step
          onBack={onBack}
          buttons={buttons}
          title={looks.title}
          subTitle={looks.subTitle}
          titleScreen={looks.titleScreen}
          styleTitle={looks.styleTitle}
          styleSubTitle={looks.styleSubTitle}
          styleBody={looks.styleBody}
          enableScrollView={looks.enableScrollView}
          enableScrollViewBody={looks.enableScrollViewBody}
        >
          {children}
        </Step>
      </FilterModal>
    </>
  )
}
