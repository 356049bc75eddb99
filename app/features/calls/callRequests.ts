import {useMutation} from '@tanstack/react-query'
import {VelunoraClient} from '#/core/api/VelunoraClient'

type Client = ReturnType<typeof VelunoraClient.getInstance>
type Operation = 'updateNoticeCall' | 'activateDeactiveAudioCall' | 'feedbackCall'
type Reply = {success?: boolean} | null | undefined
type OnSuccess = (reply: Reply) => void
type Request<Name extends Operation> = Parameters<Client[Name]>[0]

/**
 * A request that a screen starts and follows. `onSuccess` is called for every reply, also one without `success`, but
 * not after an error. Whoever has to tell a failure awaits `mutateAsync`: callbacks given to `mutate` are forgotten when
 * the screen closes.
 */
function useTracked<Name extends Operation>(name: Name, onSuccess?: OnSuccess) {
  const {mutate, mutateAsync, isPending} = useMutation({
    mutationFn: (request: Request<Name>): Promise<Reply> => VelunoraClient.getInstance()[name](request as never),
    onSuccess: reply => onSuccess?.(reply),
  })
  return {mutate, mutateAsync, isLoading: isPending}
}

export const useUpdateNoticeCall = (onSuccess?: OnSuccess) => useTracked('updateNoticeCall', onSuccess)
export const useActivateDeactiveAudioCall = (onSuccess?: OnSuccess) =>
  useTracked('activateDeactiveAudioCall', onSuccess)
export const useFeedbackCall = (onSuccess?: OnSuccess) => useTracked('feedbackCall', onSuccess)
