/*
 * Runs the search over the real menus of both roles, so a renamed or moved menu row can change
 * what these cases expect.
 */
import { expect, it } from "vitest";
import { matchingItems } from "./matching-items";
import { menuOf } from "./menus";

/**
 * Gives the default text, or the key where a row has none. That is why `t("settings")` is expected
 * as "settings" in lower case.
 */
const english = (key: string, { defaultValue = key }: { defaultValue?: string } = {}) => defaultValue;
const itemsOf = (role: "provider" | "follower") => menuOf(role, english).flatMap(({ items }) => items);

// In the first case the four labels have the ranks 0 to 3: "settings" begins with "se", "EA Setup"
// has a word that does, "Browse" holds it, and "/alert-settings" has it only in the address.
it.each([
  ["a beginning before the inside of a word", "se", "follower", ["settings", "EA Setup", "Browse Signals", "Alerts"]],
  ["several words, in any case and with blanks around them", " browse SIG ", "follower", ["Browse Signals"]],
  ["the address after the label", "settings", "follower", ["settings", "Alerts"]],
  ["a page by the name of its address alone", "market", "provider", ["Providers"]],
  ["what only the other role has: nothing", "portfolio", "provider", []],
] as const)("finds %s", (_, text, role, labels) => {
  expect(matchingItems(itemsOf(role), text).map(({ label }) => label)).toEqual(labels);
});
