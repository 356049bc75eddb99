import {checkAppQuorisant, FREE_INVITATION_QRS, FREE_INVITATION_VLN} from '#/app/config/appUtils'
import type {RootState} from '#/core/store/rootReducer'

/** How many free invitations a man gets each day: what the service says, else what the brand promises. */
export const selectDailyAllowance = ({statistic}: RootState) =>
  Number(statistic.statistic?.freeInvitation) || (checkAppQuorisant() ? FREE_INVITATION_QRS : FREE_INVITATION_VLN)
