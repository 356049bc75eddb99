import {isFailure, isTurnedAway} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {isSet} from '#/core/model/record'

/** Whether the member uses a VPN and the service therefore suspects fraud. */
export async function isSuspected() {
  const reply = await VelunoraClient.getInstance().checkVPN()
  return isFailure(reply) ? isTurnedAway(reply) : isSet(reply.CONTENT?.fraud)
}
