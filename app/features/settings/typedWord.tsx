import {useEffect} from 'react'
import {StyleSheet, type TextStyle, View} from 'react-native'
import {getDico, normalize, splitTitleBold} from '#/app/helpers/appUtils'
import {BaseText, type FieldBinding, FieldError, InputBordered, SmallText, STYLES} from '#/app/ui/kit/uiKit'

/**
 * The error in the typed word that confirms an irreversible action; '' if it is correct. Case and accents are ignored.
 */
export function faultOfWord(typed: string, word: string) {
  if (!typed) return getDico('field_must_not_empty')
  return normalize(typed).trim() === normalize(word).trim() ? '' : getDico('did_not_write_delete', {delete: word})
}

/** A sentence with its bold parts highlighted, by default in red. */
export const Stressed = ({text, look = styles.word}: {text: string; look?: TextStyle}) => (
  <SmallText textAlign="center">
    {splitTitleBold(text).map((run, place) => (
      <BaseText key={String(place)} style={place % 2 === 1 && look}>
        {run}
      </BaseText>
    ))}
  </SmallText>
)

interface BorderInputProps extends FieldBinding<string> {
  placeholder: string
  /** Called with whether the field shows an error. */
  setIsErrorInput?: (isError: boolean) => void
}

export function BorderInput({input, meta, placeholder, setIsErrorInput}: BorderInputProps) {
  const isError = meta.touched && Boolean(meta.error)
  useEffect(() => setIsErrorInput?.(isError), [isError, setIsErrorInput])
  return (
    <View>
      <InputBordered
        input={input}
        meta={meta}
        placeholder={placeholder}
        textColor={STYLES.PASTEL_GREEN_2}
        customDefaultBorderColor={STYLES.BORDER_COLOR_2}
        borderColorError={STYLES.PINK_COLOR_4}
        textInputProps={{autoCapitalize: 'none', autoCorrect: false}}
        containerStyle={[styles.pill, isError && styles.faulty]}
      />
      {isError && <FieldError text={meta.error} />}
    </View>
  )
}

const styles = StyleSheet.create({
  word: {fontFamily: STYLES.FONT_WORKSANS_SB, color: STYLES.ERROR_COLOR_1},
  pill: {borderRadius: 1000},
  faulty: {backgroundColor: STYLES.PINK_COLOR_6},
})
