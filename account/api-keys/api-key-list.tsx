/*
 * Draws the user's API keys as rows and lets each be revoked or deleted, depending on its state.
 * Revoking runs straight from the row's button, while deleting first stores the key in state,
 * which opens a dialog, and runs only when that is confirmed. Both mutations are shared by all
 * rows, so one pending request disables the same kind of button everywhere.
 */
import { useMutation } from "@tanstack/react-query";
import { type ReactNode, useState } from "react";
import { LateConfirm } from "~/core/late-confirm";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { counted } from "~/ui/format/counts";
import { timeAgo } from "~/ui/format/dates";
import { SubmitButton } from "~/ui/submit-button";
import { useListFocus } from "~/ui/use-list-focus";
import { deleteApiKey, type PublicApiKey, revokeApiKey } from "./public-api-keys";

/** An active key can be revoked, and only a revoked one deleted. */
export function ApiKeyList({ keys }: { keys: PublicApiKey[] }) {
  // Takes the number of rows, which drops when a key is deleted. The list has a tabIndex of -1 so
  // that script can focus it though Tab skips it.
  const list = useListFocus<HTMLUListElement>(keys.length);
  // Holds the whole key, not just its id, because the dialog's text needs the label and prefix.
  // Null means that no dialog is open.
  const [asked, setAsked] = useState<PublicApiKey | null>(null);
  // The variables of the running call are the key's id, and by them the row that was clicked is
  // found to show as busy.
  const revoke = useMutation({
    mutationFn: revokeApiKey,
    meta: { changes: ["public_api_keys"], done: "Key revoked", failed: "Failed", reason: "after" },
  });
  const remove = useMutation({
    mutationFn: deleteApiKey,
    // Closes the dialog on success only. After a failure the key stays in state, so the dialog
    // remains and the deletion can be tried again.
    onSuccess: () => setAsked(null),
    meta: { changes: ["public_api_keys"], done: "Key deleted", failed: "Failed", reason: "after" },
  });
  return (
    <>
      <ul ref={list} tabIndex={-1} className="mt-2 -mb-3 divide-y outline-hidden">
        {keys.map((key) => (
          <KeyRow key={key.id} apiKey={key}>
            {key.is_active ? (
              <SubmitButton
                type="button"
                variant="outline"
                isBusy={revoke.isPending && revoke.variables === key.id}
                disabled={revoke.isPending}
                onClick={() => revoke.mutate(key.id)}
              >
                Revoke
              </SubmitButton>
            ) : (
              <Button
                variant="outline"
                aria-haspopup="dialog"
                disabled={remove.isPending}
                className="text-destructive"
                onClick={() => setAsked(key)}
              >
                Delete
              </Button>
            )}
          </KeyRow>
        ))}
      </ul>
      {asked && (
        <LateConfirm
          title="Permanently delete this revoked key?"
          text={`${asked.label} (${asked.key_prefix}…) goes from your list.`}
          confirm="Delete"
          busy="Deleting..."
          isBusy={remove.isPending}
          onClose={() => setAsked(null)}
          onConfirm={() => remove.mutate(asked.id)}
        />
      )}
    </>
  );
}

/**
 * The button comes in as children, so the row knows nothing of the mutations.
 */
function KeyRow({ apiKey, children }: { apiKey: PublicApiKey; children: ReactNode }) {
  const { label, scopes, is_active, key_prefix, created_at, last_used_at, total_requests, rate_limit_per_minute } =
    apiKey;
  // Each text doubles as its React key, so no two may be equal; their differing wording sees to
  // that. A key with no last use, a null total and a limit of 60 gives "Never used", a count of 0
  // requests and "60 req/min limit".
  const facts = [
    `Created ${timeAgo(created_at)}`,
    last_used_at ? `Last used ${timeAgo(last_used_at)}` : "Never used",
    counted(total_requests ?? 0, "request"),
    `${rate_limit_per_minute} req/min limit`,
  ];
  return (
    <li className="flex items-center gap-3 py-3">
      <div className="min-w-0 flex-1">
        <div className="flex flex-wrap items-center gap-1.5">
          <h3
            className={cn(
              "text-xs font-semibold wrap-anywhere",
              is_active ? "text-foreground" : "text-muted-foreground",
            )}
          >
            {label}
          </h3>
          {!is_active && <Badge variant="muted">Revoked</Badge>}
          {scopes.map((scope) => (
            <Badge key={scope} variant="outline" className="font-mono">
              {scope}
            </Badge>
          ))}
        </div>
        <p className="mt-1 font-mono text-xs text-muted-foreground">{key_prefix}…</p>
        <ul className="mt-1 flex flex-wrap gap-x-3 gap-y-0.5 text-xs text-muted-foreground">
          {facts.map((fact) => (
            <li key={fact}>{fact}</li>
          ))}
        </ul>
      </div>
      {children}
    </li>
  );
}
