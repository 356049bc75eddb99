import type {IconProps} from './drawing'
import {type IconName, iconSet} from './iconSet'

/** An icon by its name: `<Icon name="IconHome" size={24} color={STYLES.WHITE} />`. */
export function Icon({name, ...props}: IconProps & {name: IconName}) {
  const Drawing = iconSet[name]
  return <Drawing {...props} />
}
