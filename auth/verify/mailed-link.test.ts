/*
 * Pins how a mailed link's query is read, where it leads and how its page announces it.
 */
import { expect, it } from "vitest";
import { mailedLinkKind, readMailedLink } from "./mailed-link";

const incomplete = { fault: "The verification link is incomplete. Please request a new one." };
const unknownType = { fault: "Invalid verification type." };

// A missing type means signup, but an empty one is a fault, and "toString" makes sure that
// inherited property names don't count as types. Targets on another host, even behind a tab or a
// backslash, fall back to /dashboard.
it.each([
  ["", incomplete],
  ["?type=signup", incomplete],
  ["?token=a", { token_hash: "a", type: "signup", target: "/dashboard" }],
  [
    "?token_hash=b&token=a&type=recovery&next=%2Freset-password",
    { token_hash: "b", type: "recovery", target: "/reset-password" },
  ],
  ["?token=a&type=", unknownType],
  ["?token=a&type=toString", unknownType],
  ["?token=a&next=%2Fsignals%3Fof%3Dx%26y", { token_hash: "a", type: "signup", target: "/signals?of=x&y" }],
  ["?token=a&next=https%3A%2F%2Fevil.test%2F", { token_hash: "a", type: "signup", target: "/dashboard" }],
  ["?token=a&next=%2F%2Fevil.test", { token_hash: "a", type: "signup", target: "/dashboard" }],
  ["?token=a&next=%2F%09%2Fevil.test", { token_hash: "a", type: "signup", target: "/dashboard" }],
  ["?token=a&next=%2F%5Cevil.test", { token_hash: "a", type: "signup", target: "/dashboard" }],
])("the link %s is read as %j", (query, link) => expect(readMailedLink(query)).toEqual(link));

// toMatchObject compares only these two entries, since a kind carries more texts.
it.each([
  ["?token=a", "Email verified", "/auth"],
  ["?token=a&type=magiclink", "You're signed in", "/auth?mode=phone"],
  ["?token=a&type=recovery", "Link accepted", "/auth?mode=forgot-password"],
])("the link %s is announced as %j, and another one comes from %s", (query, opened, again) =>
  expect(mailedLinkKind(query)).toMatchObject({ opened, again }),
);
