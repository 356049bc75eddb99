import {useNavigation} from '@react-navigation/native'
import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {getValueProcessStep, type TextKey} from '#/app/helpers/appUtils'
import {useDictionary, useDisableHardwareBackPress} from '#/app/hooks/appHooks'
import {Step, type StepButton} from '#/app/ui/kit/uiKit'

interface SignUpStepProps {
  /** The step whose position the progress bar shows. */
  step: string
  title?: TextKey
  subTitle?: string
  /** The button "Continue". Without it the step has none. */
  button?: Pick<StepButton, 'onPress' | 'disabled' | 'loading'>
  /** Replaces going back one screen. */
  onBack?: () => void
  /** Makes the content scrollable. Not needed for a list, which scrolls by itself. */
  scrolls?: boolean
  children: ReactNode
}

/** The layout of a question that is asked before the account exists. */
export function SignUpStep({step, title, subTitle, button, onBack, scrolls, children}: SignUpStepProps) {
  const navigation = useNavigation()
  const {getDico} = useDictionary()
  const goBack = onBack ?? (() => navigation.goBack())
  useDisableHardwareBackPress(goBack)
  return (
    <Step
      onBack={goBack}
      progress={getValueProcessStep(step)}
      title={title && getDico(title)}
      subTitle={subTitle}
      styleTitle={styles.centred}
      styleSubTitle={styles.centred}
      enableScrollViewBody={scrolls}
      styleBody={!scrolls && styles.list}
      buttons={[button && {type: 'primary', title: 'continue', ...button}]}
    >
      {children}
    </Step>
  )
}

const styles = StyleSheet.create({
  centred: {textAlign: 'center'},
  list: {paddingBottom: 0, overflow: 'hidden'},
})
