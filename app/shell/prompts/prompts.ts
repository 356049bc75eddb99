import type {ComponentType} from 'react'
import {FreeInvitation} from '#/app/features/invitations/prompts/FreeInvitation'
import {HighlightInvitationModal} from '#/app/features/invitations/prompts/HighlightInvitationModal'
import {LastFreeInvitationModal} from '#/app/features/invitations/prompts/LastFreeInvitationModal'
import {ProfileEvolveModal} from '#/app/features/my-profile/evolve/ProfileEvolveModal'
import {LimitVisitProfileModal} from '#/app/features/profile/LimitVisitProfileModal'
import {GreetingModal} from '#/app/features/registration/greetings/GreetingModal'
import {Welcome} from '#/app/features/registration/greetings/Welcome'
import type {ContactRequest} from '#/core/model/member'
import type {MainModal} from '#/core/store/actions/notices'
import {AskEvolveProfileModal} from './AskEvolveProfileModal'

/** The props that every prompt receives. Each uses only some of them. */
export interface PromptProps {
  visible: boolean
  onDismiss: () => void
  /** Called by the main button of "limitVisitProfile" and of "evolve". */
  onAccept: () => void
  /** The member's own sex. */
  entity: number
  /** For "comeback": how the account was restored. */
  comebackFrom: string
  /** The highlighted invitations. */
  data: ContactRequest[]
  onCheckPhotoUser: () => void
}

/** The questionnaire is the second step of "evolve", so it isn't in the queue. */
export type PromptName = MainModal | 'questionnaire'

/** The prompts of the main screens, by their names in the queue. */
export const prompts: Record<PromptName, ComponentType<PromptProps>> = {
  welcome: Welcome,
  comeback: GreetingModal,
  evolve: AskEvolveProfileModal,
  questionnaire: ProfileEvolveModal,
  freeInvitation: FreeInvitation,
  highlightInvitation: HighlightInvitationModal,
  lastFreeInvitation: LastFreeInvitationModal,
  limitVisitProfile: LimitVisitProfileModal,
}
