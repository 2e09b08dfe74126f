/*
 * Pins what the search of issued keys looks through, that case doesn't matter, and that blanks do.
 */
import { expect, it } from "vitest";
import { type IssuedKey, searchKeys } from "./issued-keys";

const keys = [
  {
    label: "Discord bot",
    key_prefix: "vn_1a2b",
    user_id: "7c9e6679-aa",
    owner: { full_name: "Ana Li", email: "li@x.test" },
  },
  { label: "Robot", key_prefix: "vn_9f9f", user_id: "16fd2706-bb" },
] as IssuedKey[];

// The blank in " bot" counts, so it finds "Discord bot" but not "Robot", whereas "BOT" finds both.
// Blanks alone leave the list whole.
it.each([
  ["   ", ["Discord bot", "Robot"]],
  ["BOT", ["Discord bot", "Robot"]],
  [" bot", ["Discord bot"]],
  ["ana", ["Discord bot"]],
  ["li@x", ["Discord bot"]],
  ["VN_9", ["Robot"]],
  ["16fd", ["Robot"]],
  ["nobody", []],
])("finds by %j", (text, labels) => expect(searchKeys(keys, text).map(({ label }) => label)).toEqual(labels));
