/*
 * Checks that the path decides before the query does, and that an unknown tab falls back to
 * discover.
 */
import { expect, it } from "vitest";
import { marketplaceMode } from "./marketplace-mode";

it.each([
  ["/marketplace", "", "discover"],
  ["/en/marketplace/index.html", "?tab=leaderboard", "leaderboard"],
  ["/marketplace/", "?tab=ranking", "discover"],
  ["/en/leaderboard/", "?tab=discover", "leaderboard"],
])("%s%s shows %s", (path, search, mode) => expect(marketplaceMode(path, search)).toBe(mode));
