export const appleAuthAndroid = {isSupported: true}
