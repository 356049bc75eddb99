import {initialMonProfilPageState} from '#/core/store/reducers/myProfile'
import type {RootState} from '#/core/store/rootReducer'

/**
 * The service wants a photo, and the member has none. Until a load has succeeded, the list of photos is the one that
 * the app started with, and says nothing.
 */
export const lacksRequiredPhoto = ({monprofil: {monprofil, photos}}: RootState) =>
  Boolean(monprofil.mandatoryPhoto) && photos !== initialMonProfilPageState.photos && !photos.length
