/** Masks an e-mail address: "ami***@example.org". A name of up to `lastShown` + 1 characters isn't masked. */
export function hideEmail(address?: string | null, lastShown = 2) {
  const shown = lastShown + 1
  const end = address?.indexOf('@') ?? -1
  if (!address || end <= shown) return address ?? ''
  return address.slice(0, shown) + '*'.repeat(end - shown) + address.slice(end)
}
