// A phone has the real services, and nothing to drive them.
export {}
