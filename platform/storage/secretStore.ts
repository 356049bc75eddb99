/**
 * The one secret that outlives a logout: the last password, to fill in the login form.
 * Phones take letters, digits, ".", "-" and "_" in a key, and nothing else.
 */
export interface SecretStore {
  get(key: string): Promise<string | null>
  set(key: string, text: string): Promise<void>
  remove(key: string): Promise<void>
}

// A browser has its own password manager, and no other place for a password: this one forgets when the page is closed.
const secrets = new Map<string, string>()

export const secretStore: SecretStore = {
  get: async key => secrets.get(key) ?? null,
  async set(key, text) {
    secrets.set(key, text)
  },
  async remove(key) {
    secrets.delete(key)
  },
}
