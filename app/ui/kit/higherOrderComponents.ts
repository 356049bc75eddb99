/** The wrappers for the screens of a feature. Whatever needs no wrapper is a hook of `appHooks`. */

export {connect as mapProps} from 'react-redux'
export {checkNetwork} from './wrappers/checkNetwork'
export {Form, type FormInputs} from './wrappers/Form'
export {withDictionary} from './wrappers/withDictionary'
