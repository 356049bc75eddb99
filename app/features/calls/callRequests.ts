import {useMutation} from '@tanstack/react-query'
import {VelunoraClient} from '#/core/api/VelunoraClient'

type Client = ReturnType<typeof VelunoraClient.getInstance>
type Operation = 'updateNoticeCall' | 'activateDeactiveAudioCall' | 'feedbackCall'
type Reply = {success?: boolean} | null | undefined
type Request<Name extends Operation> = Parameters<Client[Name]>[0]

/**
 * A request that a screen starts and follows. Whoever has to know how it ends awaits `mutateAsync`: callbacks given to
 * `mutate` are forgotten when the screen closes.
 */
function useTracked<Name extends Operation>(name: Name) {
  const {mutate, mutateAsync, isPending} = useMutation({
    mutationFn: (request: Request<Name>): Promise<Reply> => VelunoraClient.getInstance()[name](request as never),
  })
  return {mutate, mutateAsync, isLoading: isPending}
}

export const useUpdateNoticeCall = () => useTracked('updateNoticeCall')
export const useActivateDeactiveAudioCall = () => useTracked('activateDeactiveAudioCall')
export const useFeedbackCall = () => useTracked('feedbackCall')
