import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {
  BodyText,
  BottomModal,
  BtnGreen,
  BtnTextWhite,
  CenterInfoModal,
  InlineLink,
  SmallText,
  SPACING,
} from '#/app/ui/kit/uiKit'

export function NotMatchingSheet({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  const [isExplained, setExplained] = useState(false)

  function openCriteria() {
    onDismiss()
    NavigationService.navigate('SearchFilter')
  }

  return (
    <BottomModal visible={visible} onDismiss={onDismiss} showClose>
      <View style={styles.content}>
        <BodyText textAlign="center">
          {getDico('following_profile_not_correspond_your_search')}{' '}
          <InlineLink onPress={() => setExplained(true)}>{getDico('read_more')}</InlineLink>
        </BodyText>
        <BtnGreen onPress={onDismiss}>
          <BtnTextWhite size={16}>{capitalize(getDico('continue'))}</BtnTextWhite>
        </BtnGreen>
        <SmallText textAlign="center">
          <InlineLink onPress={openCriteria}>{getDico('modify_your_criteria')}</InlineLink>
          {` & ${getDico('expand_your_search')}`}
        </SmallText>
      </View>
      <CenterInfoModal visible={isExplained} onDismiss={() => setExplained(false)}>
        <BodyText textAlign="center">{getDico('no_more_profile_exacly_match_your_search')}</BodyText>
      </CenterInfoModal>
    </BottomModal>
  )
}

const styles = StyleSheet.create({content: {gap: SPACING.SPACE_24, marginVertical: SPACING.SPACE_16}})
