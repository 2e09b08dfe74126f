/*
 * Checks that a search keeps the appeals of users without a known name while the status filter
 * still applies to them.
 */
import { expect, it } from "vitest";
import { appealsFound, type BanAppeal } from "./ban-appeals";

it("no search hides the appeal of somebody without a name", () => {
  // Without a third argument the appeal has no profile at all; with null it has a profile without
  // a name.
  const appeal = (id: string, status: string, full_name?: string | null) =>
    ({ id, status, profile: full_name === undefined ? undefined : { full_name } }) as BanAppeal;
  const appeals = [
    appeal("ana", "pending", "Ana"),
    appeal("joe", "pending", "Joe"),
    appeal("gone", "pending"),
    appeal("nameless", "approved", null),
  ];
  const found = (search: string, status: string) => appealsFound(appeals, search, status).map(({ id }) => id);
  // "AN" finds Ana whatever the case and drops Joe; "nameless" is missing only because it is
  // approved.
  expect(found("AN", "pending")).toEqual(["ana", "gone"]);
  expect(found("ana", "all")).toEqual(["ana", "gone", "nameless"]);
});
