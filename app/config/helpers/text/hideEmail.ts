/** "ami***@example.org": what follows the last letter shown is masked, up to the sign that ends the name. */
export function hideEmail(address?: string | null, lastShown = 2) {
  const shown = lastShown + 1
  const end = address?.indexOf('@') ?? -1
  if (!address || end <= shown) return address ?? ''
  return address.slice(0, shown) + '*'.repeat(end - shown) + address.slice(end)
}
