export const getOtp = async () => true
export const addListener = () => ({remove() {}})
