// Only an iPhone builds the app for a push that nobody has opened.
export {App as HeadlessCheck} from './App'
