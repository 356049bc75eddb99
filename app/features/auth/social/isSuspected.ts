import {VelunoraClient} from '#/core/api/VelunoraClient'

/** Whether the member comes through a VPN, behind which the service suspects a fraud. */
export async function isSuspected() {
  const reply = await VelunoraClient.getInstance().checkVPN()
  if (typeof reply === 'string') return reply.includes('Access denied')
  return Boolean(reply && 'CONTENT' in reply && reply.CONTENT?.fraud)
}
