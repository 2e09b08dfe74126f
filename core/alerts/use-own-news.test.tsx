// @vitest-environment jsdom
import { useQuery } from "@tanstack/react-query";
import { render } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import type { Table } from "~/core/backend/database.gen";
import { QueryProvider } from "~/core/query/query-provider";
import { RoleContext, type RoleContextValue } from "~/core/session/use-role";
import { useOwnNews } from "./use-own-news";

/**
 * Replaced by a new array at each step, never changed in place: the hook's effect runs again only
 * when it gets a different array.
 */
let alerts: { id: string; created_at: string; about: string[] }[] = [];
// The mock reads the variable at each call, so a rerender sees the current notices.
vi.mock("./use-signal-alerts", () => ({ useSignalAlerts: () => ({ alerts, isPending: false, error: null }) }));

/**
 * `age` is in milliseconds before now.
 */
const notice = (id: string, about: Table[], age = 0) => ({
  id,
  about,
  created_at: new Date(Date.now() - age).toISOString(),
});

/**
 * Gets a table's name for every read, in order. The three first reads of the page fill places 0 to
 * 2, so each later check starts behind what has been accounted for.
 */
const reads: string[] = [];
const readRoles = vi.fn();
const useRead = (table: Table) =>
  useQuery({ queryKey: [table], meta: { shows: [table] }, queryFn: () => reads.push(table) });

function Page() {
  useRead("profiles");
  useRead("payout_requests");
  useRead("signals");
  useOwnNews();
  return null;
}

/**
 * The hook takes only `readRoles` from the role context, so the rest of the value is left out.
 */
const page = () => (
  <RoleContext value={{ readRoles } as unknown as RoleContextValue}>
    <QueryProvider>
      <Page />
    </QueryProvider>
  </RoleContext>
);

it("reads anew what is shown of the tables of each new notice, and once", async () => {
  // The second notice is so new that it may have come while the page was loading.
  alerts = [notice("old", ["signals"], 3_600_000), notice("just now", ["payout_requests"])];
  // The notice that is an hour old lies outside the hook's one-minute allowance and causes no read
  // of signals. The one from just now does, so payout requests are read a fourth time in all.
  const { rerender } = render(page());
  await vi.waitFor(() => expect(reads.slice(3)).toEqual(["payout_requests"]));

  alerts = [notice("paid", ["crypto_payments"]), ...alerts];
  rerender(page());
  // Exactly one more entry: notices already known don't cause reads again. A payment leads to the
  // profile being read, though the notice names another table.
  await vi.waitFor(() => expect(reads.slice(4)).toEqual(["profiles"]));
  expect(readRoles).not.toHaveBeenCalled();

  alerts = [notice("admitted", ["provider_applications"]), ...alerts];
  rerender(page());
  await vi.waitFor(() => expect(reads.slice(5)).toEqual(["profiles"]));
  // Of all the notices, only the one about the application makes the roles be read again.
  expect(readRoles).toHaveBeenCalledOnce();
});
