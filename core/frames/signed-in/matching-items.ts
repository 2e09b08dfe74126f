interface Findable {
  label: string;
  path: string;
}

/** From best to worst: the label begins with the text, a word of it does, it holds the text, or the address does. */
function rankOf({ label, path }: Findable, text: string): number {
  const name = label.toLowerCase();
  const address = path.replace(/[/-]/g, " ");
  return [name.startsWith(text), name.includes(` ${text}`), name.includes(text), address.includes(` ${text}`)].indexOf(
    true,
  );
}

/** The menu items that somebody may mean by a text, the best one first. */
export function matchingItems<Item extends Findable>(items: Item[], typed: string): Item[] {
  const text = typed.trim().toLowerCase();
  return items
    .map((item) => ({ item, rank: rankOf(item, text) }))
    .filter(({ rank }) => rank >= 0)
    .sort((one, other) => one.rank - other.rank)
    .map(({ item }) => item);
}
