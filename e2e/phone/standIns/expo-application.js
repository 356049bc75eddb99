/**
 * Describes the installed app with fixed values, except for the installation time, which is the
 * moment of the call.
 */
export const applicationId = 'com.harnwick.velunora'
export const applicationName = 'Velunora'
export const nativeApplicationVersion = '1.0.0'
export const getAndroidId = () => 'dd96dec43fb81c97'
export const getIosIdForVendorAsync = async () => '68753A44-4D6F-1226-9C60-0050E4C00067'
export const getInstallationTimeAsync = async () => new Date()
export const getInstallReferrerAsync = async () => ''
