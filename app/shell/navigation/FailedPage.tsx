import {HelpHeader} from '#/app/ui/kit/headers/HelpHeader'
import {FailedState} from '#/app/ui/kit/layouts/PageState'

/** Takes the place of a screen that can't be drawn. */
export const FailedPage = ({onRetry, goBack}: {onRetry: () => void; goBack?: () => void}) => (
  <HelpHeader goBack={goBack}>
    <FailedState onRetry={onRetry} />
  </HelpHeader>
)
