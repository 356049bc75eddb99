export {connect as mapProps} from 'react-redux'
export {checkNetwork} from './checkNetwork'
export {Form} from './Form'
export {withDictionary} from './withDictionary'
