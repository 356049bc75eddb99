// Only iOS starts the whole app for a push that nobody has opened.
export {App as HeadlessCheck} from './App'
