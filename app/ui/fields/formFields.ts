/** The controls of forms, for the kit's hub. */
export {InputBordered} from './InputBordered'
export {InputTextOutline} from './InputTextOutline'
