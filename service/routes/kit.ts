/** What a file of endpoints needs. */
export {type Call, type Endpoint, get, post, put, remove} from '../http/endpoint'
export type {Fields, Upload} from '../http/fields'
export {content, done, misuse, objectIn, Refusal} from '../http/reply'
