// Real services, real browsers and a busy machine take their time.
jest.setTimeout(120_000)
