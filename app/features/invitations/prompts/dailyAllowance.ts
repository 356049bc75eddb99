import {FREE_INVITATION_QRS, FREE_INVITATION_VLN} from '#/app/config/appConstants'
import {checkAppQuorisant} from '#/core/config/brand'
import type {RootState} from '#/core/store/rootReducer'

/** How many free invitations a man gets each day: what the service says, else what the brand promises. */
export const dailyAllowance = (freeInvitation?: number) =>
  Number(freeInvitation) || (checkAppQuorisant() ? FREE_INVITATION_QRS : FREE_INVITATION_VLN)

export const selectDailyAllowance = ({statistic}: RootState) => dailyAllowance(statistic.statistic?.freeInvitation)
