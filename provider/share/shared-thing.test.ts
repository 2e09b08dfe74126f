import { expect, it } from "vitest";
import { type ShareNetwork, sharePage } from "~/core/chrome/share-targets";
import { siteOrigin } from "~/core/settings";
import { sharedLink, sharedText } from "./shared-thing";

it.each([
  ["provider", "/p/id"],
  ["signal", "/s/id"],
  ["user", "/u/id"],
] as const)("leads to the public page of a %s", (type, path) => {
  expect(sharedLink({ type, id: "id", title: "Alpha FX" })).toBe(siteOrigin + path);
});

const alpha = { type: "provider", id: "id", title: "Alpha & Co" } as const;

it.each<[ShareNetwork, Record<string, string>]>([
  ["twitter", { text: sharedText(alpha), url: sharedLink(alpha) }],
  ["whatsapp", { text: `${sharedText(alpha)}\n${sharedLink(alpha)}` }],
  ["telegram", { url: sharedLink(alpha), text: sharedText(alpha) }],
  ["facebook", { u: sharedLink(alpha) }],
  ["linkedin", { url: sharedLink(alpha) }],
])("hands %s its link and words whole", (network, query) => {
  const page = new URL(sharePage(network, sharedLink(alpha), sharedText(alpha)));
  expect(Object.fromEntries(page.searchParams)).toEqual(query);
});
