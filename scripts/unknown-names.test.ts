/*
 * Hands the checker short pieces of source as text, which are parsed but never run, and compares
 * the faults it returns. The cases cover columns in selects, filters and orders, then tables that
 * `meta` leaves out.
 */
import { expect, it } from "vitest";
import { unknownNames } from "./unknown-names";

/**
 * `providers` is absent on purpose: tables outside this map are not judged, so its columns pass.
 */
const columns = new Map([
  ["signals", new Set(["id", "asset", "created_at"])],
  ["bookmarks", new Set(["id", "signal_id"])],
]);

it.each([
  [
    `client.from("signals").select("*, providers(name)").order("created_at").order("name", { referencedTable: "providers" })`,
    [],
  ],
  [`client.from("signals").select().in("id", ids).order("creatd_at")`, [`"signals" has no column "creatd_at"`]],
  [
    `client.from("signals").select("id, name:aset, providers!inner(name, profiles(full_name))")`,
    [`"signals" has no column "aset"`],
  ],
  [`client.from("bookmarks").delete().match({ signal: 1, id: 2 })`, [`"bookmarks" has no column "signal"`]],
  [`({ queryFn: () => client.from("signals").select(), meta: { shows: ["signals", "providers"] } })`, []],
  [
    `({ queryFn: () => client.from("signals").select(), meta: { shows: ["bookmarks"] } })`,
    [`"signals" is missing in shows`],
  ],
  [
    `({ mutationFn: async () => { await client.from("signals").select(); await client.from("bookmarks").insert({}); }, meta: { changes: ["signals"] } })`,
    [`"bookmarks" is missing in changes`],
  ],
  [
    `const rows = () => client.from("signals"); const read = () => rows().select().is("asst", null); const all = { queryFn: () => read(), meta: { shows: ["bookmarks"] } }`,
    [`"signals" has no column "asst"`, `"signals" is missing in shows`],
  ],
])("finds the wrong names in %s", (source, faults) => {
  expect(unknownNames("a.ts", source, columns)).toEqual(faults.map((fault) => `a.ts:1: ${fault}`));
});
