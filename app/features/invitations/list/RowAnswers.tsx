import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAfter, useDictionary} from '#/app/hooks/appHooks'
import {Glyph, Icon, PopupOptions, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import type {ContactRequest} from '#/core/model/member'
import {usePhotoGate} from '../viewer'
import type {RowActions} from './ContactRow'

interface RowAnswersProps {
  item: ContactRequest
  canRefuse: boolean
  actions: {readonly current: RowActions}
}

/** The time that the menu needs to close, in milliseconds. */
const REPORT_DELAY = 500

/** The buttons on the right of a woman's row: accept, refuse, and the menu that blocks or reports. */
export function RowAnswers({item, canRefuse, actions}: RowAnswersProps) {
  const {getDico} = useDictionary()
  const after = useAfter()
  const gated = usePhotoGate()
  const [isOptionShow, setOptionShow] = useState(false)
  const close = () => setOptionShow(false)
  const unlessAnswered = (act: (now: RowActions) => void) => () => {
    if (actions.current.isAnswered(item)) return
    close()
    act(actions.current)
  }

  return (
    <View pointerEvents="box-none" style={styles.side}>
      <View pointerEvents="box-none" style={styles.answers}>
        <Touchable
          accessibilityLabel="accept"
          accessibilityHint={`${getDico('accept')} ${item.from?.name}`}
          hitSlop={2}
          onPress={unlessAnswered(({onAccept}) => onAccept(item))}
          style={[styles.circle, styles.accept]}
        >
          <Glyph name="check" size={22} color={STYLES.WHITE} />
        </Touchable>
        {canRefuse && (
          <Touchable
            accessibilityLabel="refuse"
            accessibilityHint={`${getDico('refuse')} ${item.from?.name}`}
            hitSlop={2}
            onPress={unlessAnswered(({onRefuse}) => onRefuse?.(item))}
            style={[styles.circle, styles.refuse]}
          >
            <Glyph name="close" size={20} color={STYLES.BLUE_COLOR_4} />
          </Touchable>
        )}
      </View>
      <PopupOptions
        accessibilityLabel="option"
        trigger={<Glyph name="dots-horizontal" size={20} color={STYLES.GRAY_COLOR_2} />}
        position="left"
        backdropOpacity={0.5}
        open={isOptionShow}
        onOpen={gated(() => setOptionShow(true))}
        onDismiss={close}
        options={[
          {
            label: getDico('block'),
            iconLeft: <Icon name="IconBan" />,
            onAction: unlessAnswered(({onBlock}) => onBlock(item)),
          },
          {
            label: getDico('report'),
            iconLeft: <Icon name="IconMapFlag" iconOutline width={16} height={16} />,
            onAction: unlessAnswered(({onReport}) => after(REPORT_DELAY, () => onReport(item))),
          },
          {label: getDico('cancel'), onAction: close},
        ]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  side: {alignItems: 'center', gap: SPACING.SPACE_12},
  answers: {gap: SPACING.SPACE_8},
  circle: {width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center'},
  accept: {backgroundColor: STYLES.PINK_COLOR_1},
  refuse: {backgroundColor: STYLES.BLUE_COLOR_1},
})
