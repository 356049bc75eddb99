/*
 * Draws a coloured line inside a View, which takes the outer `style`.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {StyledDivider} from '../primitives/styledPrimitives'

export const Divider = ({style, color}: {style?: StyleProp<ViewStyle>; color?: string}) => (
  <View style={style}>
    <StyledDivider color={color} />
  </View>
)
