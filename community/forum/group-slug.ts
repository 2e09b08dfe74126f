/** A group's name as it may stand in an address. A name without Latin letters or digits gets the time instead. */
export function groupSlugFromName(name: string, now = Date.now()): string {
  const slug = name
    .trim()
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, "-")
    .replace(/^-|-$/g, "");
  return slug || `group-${now}`;
}
