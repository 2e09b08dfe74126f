/*
 * Lists the user's terminal keys in a panel that folds, and lets them be made and revoked by hand.
 * The full text of a new key doesn't stay here: it goes up through onNewKey and comes back as
 * heldKey, while the list itself knows only the beginning of each key. Making a key is one
 * mutation for the whole panel, whereas each row revokes with its own.
 */
import { ChevronDown, ChevronUp, KeyRound, Plus, Trash2 } from "lucide-react";
import { useId, useState } from "react";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { SubmitButton } from "~/ui/submit-button";
import { useListFocus } from "~/ui/use-list-focus";
import { type EaApiKey, mostActiveKeys, useEaApiKeys, useGenerateEaKey, useRevokeEaKey } from "./ea-api-keys";
import { HeldKey } from "./held-key";

interface KeyManagerProps {
  userId: string;
  /** A new key that nothing else on the page offers to copy. */
  heldKey: string;
  /**
   * Has to keep the key somewhere that outlives this panel, as the rows that are read later no
   * longer contain it.
   */
  onNewKey: (key: string) => void;
}

export function KeyManager({ userId, heldKey, onNewKey }: KeyManagerProps) {
  // Ties the button to the panel for screen readers. The button names it only while open, because
  // the closed panel isn't in the page at all.
  const panel = useId();
  // Starts open if a key is waiting to be copied. heldKey counts only at the first drawing;
  // afterwards the panel opens and closes by the button alone.
  const [isOpen, setOpen] = useState(heldKey !== "");
  // Runs while the panel is closed too, since the badge in the heading shows the count.
  const keys = useEaApiKeys(userId);
  const generate = useGenerateEaKey(onNewKey);
  // Revoked keys don't use up the limit: of seven rows with two revoked, five are active, and 5 >=
  // 5 disables the button. Before the keys are read this is 0 as well, which is why the button
  // also checks keys.data.
  const active = keys.data?.filter(({ is_active }) => is_active).length ?? 0;
  // Revoking replaces the focused button with a badge and lowers this count. The list can take the
  // focus then, thanks to its tabIndex of -1.
  const list = useListFocus<HTMLUListElement>(active);
  // The capital letter matters: JSX would take a lower-case name for an HTML tag.
  const Arrow = isOpen ? ChevronUp : ChevronDown;
  return (
    <Card>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? panel : undefined}
        onClick={() => setOpen(!isOpen)}
        className="flex w-full items-center gap-2 rounded-lg p-4 text-left text-sm font-semibold text-foreground outline-hidden focus-visible:ring-2 focus-visible:ring-ring"
      >
        <KeyRound aria-hidden className="size-4 shrink-0 text-muted-foreground" />
        <span className="min-w-0">Advanced: Manage API Keys</span>
        {keys.data && (
          <Badge variant="muted" className="shrink-0">
            {active} active
          </Badge>
        )}
        <Arrow aria-hidden className="ml-auto size-4 shrink-0 text-muted-foreground" />
      </button>
      {isOpen && (
        <div id={panel} className="space-y-3 border-t p-4">
          <div className="flex items-center justify-between gap-3">
            <p className="text-xs text-muted-foreground">Manually generate or revoke API keys</p>
            <SubmitButton
              type="button"
              variant="outline"
              icon={Plus}
              className="max-sm:h-9"
              isBusy={generate.isPending}
              disabled={!keys.data || active >= mostActiveKeys}
              onClick={() => generate.mutate({ label: "Manual key", permissions: ["account_sync", "auto_trade"] })}
            >
              New Key
            </SubmitButton>
          </div>
          {heldKey && <HeldKey value={heldKey} />}
          <QueryView
            query={keys}
            loading={<Skeleton className="h-12" />}
            failed={{ title: "Couldn't load your keys" }}
            empty={<p className="py-4 text-center text-xs text-muted-foreground">No API keys yet</p>}
          >
            {(rows) => (
              <ul ref={list} tabIndex={-1} aria-label="API keys" className="divide-y outline-hidden">
                {rows.map((key) => (
                  <KeyRow key={key.id} apiKey={key} />
                ))}
              </ul>
            )}
          </QueryView>
        </div>
      )}
    </Card>
  );
}

function KeyRow({ apiKey: { id, label, key_prefix, is_active } }: { apiKey: EaApiKey }) {
  // With a mutation for each row, only the pressed button looks busy, and several keys can be
  // revoked at the same time.
  const revoke = useRevokeEaKey();
  return (
    <li className="flex min-h-12 items-center gap-3 py-2">
      <div className="min-w-0 flex-1">
        <p className="truncate text-xs font-medium text-foreground">{label}</p>
        <code className="font-mono text-xs text-muted-foreground">{key_prefix}...</code>
      </div>
      {is_active ? (
        <SubmitButton
          type="button"
          icon={Trash2}
          variant="ghost"
          size="icon"
          aria-label={`Revoke ${label} ${key_prefix}`}
          title="Revoke"
          className="hover:text-sell max-sm:size-9"
          isBusy={revoke.isPending}
          onClick={() => revoke.mutate(id)}
        />
      ) : (
        <Badge variant="muted">revoked</Badge>
      )}
    </li>
  );
}
