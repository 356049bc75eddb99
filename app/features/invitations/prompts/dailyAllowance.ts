import {FREE_INVITATION_QRS, FREE_INVITATION_VLN} from '#/app/config/appConstants'
import {checkAppQuorisant} from '#/core/config/brand'
import type {RootState} from '#/core/store/rootReducer'

/** The number of free invitations that a man gets each day: from the service, or else the brand's default. */
export const dailyAllowance = (freeInvitation?: number) =>
  Number(freeInvitation) || (checkAppQuorisant() ? FREE_INVITATION_QRS : FREE_INVITATION_VLN)

export const selectDailyAllowance = ({statistic}: RootState) => dailyAllowance(statistic.statistic?.freeInvitation)
