import type {ComponentType} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, type ViewStyle} from 'react-native'

type Style = ViewStyle & TextStyle
type Styleable = {style?: StyleProp<ViewStyle> | StyleProp<TextStyle>}

/** Maps the props that set a part of the style: {size: 'fontSize'}. */
type StyleInputs = Readonly<Record<string, keyof Style>>
type Chosen<Inputs extends StyleInputs> = {[Name in keyof Inputs]?: Style[Inputs[Name]] | ''}

/**
 * Makes a component of `Element` with a fixed style. `inputs` are props that override parts of it; an input that is
 * absent, 0, false or empty has no effect. `depending` returns the part of the style that follows from other props. The
 * caller's `style` overrides everything.
 */
export function styled<Props extends Styleable, const Inputs extends StyleInputs = Record<never, never>>(
  Element: ComponentType<Props>,
  fixed: Style,
  inputs?: Inputs,
  depending?: (props: Omit<Props, keyof Inputs> & Chosen<Inputs>) => Style,
) {
  const {base} = StyleSheet.create({base: fixed})
  const names = Object.entries(inputs ?? {})

  return function Styled({style, ...props}: Omit<Props, keyof Inputs> & Chosen<Inputs>) {
    const given: Record<string, unknown> = {...props}
    const chosen: Record<string, unknown> = {}
    for (const [name, property] of names) {
      if (given[name]) chosen[property] = given[name]
      delete given[name]
    }
    const looks = [base, depending?.(props as Parameters<typeof depending>[0]), chosen, style]
    return <Element {...(given as Props)} style={looks} />
  }
}
