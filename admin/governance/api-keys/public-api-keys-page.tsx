/*
 * Lists issued API keys for an admin, with figures above the table, and lets an active key be
 * revoked. One query feeds both the tiles and the table: the tiles count the whole list, while the
 * search narrows only the table's rows, in memory. Revoking asks for confirmation first, then
 * writes through `decide`, and the mutation's meta names `public_api_keys` as the table that
 * changed.
 */
import { useQuery } from "@tanstack/react-query";
import { Activity, Ban, CircleCheck, Crown, KeyRound } from "lucide-react";
import { useState } from "react";
import { Link } from "react-router";
import { AdminPage } from "~/admin/admin-page";
import { decide } from "~/admin/decide";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { userPath } from "~/admin/people-of";
import { QueryTable } from "~/admin/query-table";
import { totalOf } from "~/admin/total-of";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Badge } from "~/ui/badge";
import type { Column } from "~/ui/data-table";
import { grouped } from "~/ui/format/counts";
import { timeAgo } from "~/ui/format/dates";
import { SearchField } from "~/ui/search-field";
import { SubmitButton } from "~/ui/submit-button";
import { type IssuedKey, issuedKeys, ownerName, searchKeys } from "./issued-keys";

export function PublicApiKeysPage() {
  // The query object goes whole to the tiles and, with only `data` replaced, to the table, so both
  // follow the same loading and error state. `data` stays undefined until the keys have arrived,
  // because `keys.data &&` stops before the search runs.
  const keys = useQuery(issuedKeys);
  // An empty text also decides the wording of the empty table: without a search it says that no
  // key was issued, with one that nothing matched.
  const [search, setSearch] = useState("");
  return (
    <AdminPage
      title="Public API keys"
      subtitle="Every user-issued API key. Revoke compromised keys; review usage."
      icon={KeyRound}
    >
      <FigureTiles query={keys} tiles={tiles} />
      <QueryTable
        title="All keys"
        name="API keys"
        actions={
          <SearchField
            name="Search keys"
            placeholder="Search by user, label, prefix…"
            value={search}
            onChange={setSearch}
            className="w-full sm:w-72"
          />
        }
        query={{ ...keys, data: keys.data && searchKeys(keys.data, search) }}
        columns={columns}
        empty={{
          icon: KeyRound,
          title: search ? "No keys match that search." : "No API keys have been issued yet.",
        }}
      />
      <p className="text-xs text-muted-foreground">
        API key issuance happens at <code className="font-mono text-foreground">/settings → API keys</code>. Admins can
        only revoke, not create on a user's behalf.
      </p>
    </AdminPage>
  );
}

/**
 * Active and Revoked split the list by the same flag, so they add up to Total: of 5 keys with 3
 * active, the tiles get 5, 3 and 2.
 */
const tiles: Tile<IssuedKey[]>[] = [
  { label: "Total", icon: KeyRound, value: (keys) => keys.length },
  { label: "Active", icon: CircleCheck, value: (keys) => keys.filter((key) => key.is_active).length },
  { label: "Revoked", icon: Ban, value: (keys) => keys.filter((key) => !key.is_active).length },
  {
    label: "Total requests",
    icon: Activity,
    // Revoked keys are passed in too, so revoking a key takes nothing away from this figure.
    value: (keys) => totalOf(keys, ({ total_requests }) => total_requests),
  },
];

/**
 * The Status and Action cells both follow `is_active`. A revoked key gets a dash instead of a
 * button, so this table offers no way to switch it on again.
 */
const columns: Column<IssuedKey>[] = [
  { head: "Owner", cell: (key) => <Owner apiKey={key} /> },
  { head: "Label", cell: ({ label }) => <p className="min-w-16 wrap-anywhere">{label}</p> },
  { head: "Prefix", cell: ({ key_prefix }) => <span className="font-mono">{key_prefix}…</span> },
  {
    head: "Scopes",
    // The scope itself is the React key, so a key's scopes have to be distinct. A key without
    // scopes leaves the cell blank.
    cell: ({ scopes }) => (
      <div className="flex flex-wrap gap-1">
        {scopes.map((scope) => (
          <Badge key={scope} variant="outline" className="font-mono">
            {scope}
          </Badge>
        ))}
      </div>
    ),
  },
  { head: "Requests", cell: ({ total_requests }) => <span className="figure">{grouped(total_requests)}</span> },
  { head: "Last used", cell: ({ last_used_at }) => (last_used_at ? timeAgo(last_used_at) : "never") },
  {
    head: "Status",
    cell: ({ is_active }) => (
      <Badge variant={is_active ? "success" : "muted"}>{is_active ? "active" : "revoked"}</Badge>
    ),
  },
  { head: "Action", isEnd: true, cell: (key) => (key.is_active ? <RevokeButton apiKey={key} /> : "—") },
];

/**
 * `owner` can be missing, so the crown and the email are read with `?.` and simply left out. The
 * link is built from the key's own `user_id` and therefore doesn't depend on the owner's data.
 */
const Owner = ({ apiKey }: { apiKey: IssuedKey }) => (
  <div className="min-w-0">
    <div className="flex items-center gap-1.5">
      {apiKey.owner?.subscription_tier === "elite" && (
        <Crown role="img" aria-label="Elite" className="size-3.5 shrink-0 text-primary" />
      )}
      <Link
        to={userPath(apiKey.user_id)}
        className="reach text-sm font-medium wrap-anywhere text-foreground hover:underline"
      >
        {ownerName(apiKey)}
      </Link>
    </div>
    {apiKey.owner?.email && <p className="truncate text-muted-foreground">{apiKey.owner.email}</p>}
  </div>
);

/**
 * Each row has its own mutation, keyed by the id of its key, so the busy state belongs to the
 * button that was pressed and not to the whole table.
 */
function RevokeButton({ apiKey: { id, label, key_prefix } }: { apiKey: IssuedKey }) {
  const revoke = useSingleMutation({
    mutationKey: ["public_api_keys", id],
    // The second argument pairs the id with the state the button was drawn for, the third holds
    // the new value.
    mutationFn: () => decide("public_api_keys", { id, is_active: true }, { is_active: false }),
    meta: { changes: ["public_api_keys"], done: "Key revoked", failed: "Revoke failed", reason: "after" },
  });
  // `window.confirm` blocks until it is answered, and nothing is sent after a cancel. The prefix
  // in the question tells apart two keys that carry the same label.
  const ask = () => {
    if (window.confirm(`Revoke "${label}" (${key_prefix}…)? The key stops working immediately.`)) revoke.mutate();
  };
  return (
    <SubmitButton type="button" variant="outline" size="sm" isBusy={revoke.isPending} onClick={ask}>
      Revoke
    </SubmitButton>
  );
}
