/*
 * Checks that only an invite keeps its way back. Its query is encoded a second time, so `%26`
 * becomes `%2526`.
 */
import { expect, it } from "vitest";
import { signInPath } from "./sign-in-path";

it.each([
  ["/dashboard", "?tab=open", "/auth"],
  ["/community/join", "?code=a%26b", "/auth?returnTo=%2Fcommunity%2Fjoin%3Fcode%3Da%2526b"],
  ["/en/community/join/index.html", "?code=x", "/auth?returnTo=%2Fcommunity%2Fjoin%3Fcode%3Dx"],
])("a visitor of %s%s signs in at %s", (path, query, target) => expect(signInPath(path, query)).toBe(target));
