import {VelunoraClient} from '#/core/api/VelunoraClient'

/** Whether the member uses a VPN and the service therefore suspects fraud. */
export async function isSuspected() {
  const reply = await VelunoraClient.getInstance().checkVPN()
  if (typeof reply === 'string') return reply.includes('Access denied')
  return Boolean(reply && 'CONTENT' in reply && reply.CONTENT?.fraud)
}
