import {account} from './account'
import {callPermission} from './callPermission'
import {calls} from './calls'
import {cards} from './cards'
import {conversations} from './conversations'
import {dates} from './dates'
import {gifs} from './gifs'
import {invitations} from './invitations'
import type {Endpoint} from './kit'
import {lists} from './lists'
import {members} from './members'
import {membership} from './membership'
import {notifications} from './notifications'
import {photos} from './photos'
import {places} from './places'
import {purchases} from './purchases'
import {recordings} from './recordings'
import {reports} from './reports'
import {session} from './session'
import {support} from './support'

/** Every endpoint of the service. Of two that a request could mean, the first one answers. */
export const endpoints: Endpoint[] = [
  session,
  account,
  members,
  photos,
  lists,
  invitations,
  notifications,
  conversations,
  recordings,
  gifs,
  dates,
  places,
  reports,
  membership,
  purchases,
  cards,
  support,
  callPermission,
  calls,
].flat()
