// A phone without a microphone: the screens of a call are drawn, and the call fails.
export const mediaDevices = {
  enumerateDevices: async () => [],
  getUserMedia: () => Promise.reject(new Error('There is no microphone')),
}
