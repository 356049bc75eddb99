export {Touchable as GestureTouchable} from './Touchable'
