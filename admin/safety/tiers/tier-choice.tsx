import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { decide } from "~/admin/decide";
import { say } from "~/core/say";
import { blockedTiers } from "~/feed/actionable/blocked-tiers";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { formFieldStyle } from "~/ui/field-style";
import { asWords, capitalized } from "~/ui/format/capitalized";
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from "~/ui/select";
import { revenueTier, revenueTiers } from "./revenue-tiers";
import type { TierProvider } from "./tier-reads";

/**
 * Stores a tier as soon as it is chosen. The same column says that a provider is blocked, so somebody whose choice
 * would end that is asked first.
 */
export function TierChoice({ provider: { id, name, provider_tier: stored } }: { provider: TierProvider }) {
  const [choice, choose] = useState({ from: stored, tier: stored });
  const [asked, ask] = useState<string>();
  // Shows the chosen tier until the list has the stored one.
  const shown = choice.from === stored ? choice.tier : stored;
  const change = useMutation({
    scope: { id: `tier of ${id}` },
    mutationFn: (next: { from: string | null; tier: string }) =>
      decide("providers", { id, provider_tier: next.from }, { provider_tier: next.tier }),
    onSuccess: (_, { tier }) => say("success", `Tier updated to ${tier}`),
    onError: () => choose({ from: stored, tier: stored }),
    meta: { changes: ["providers"], failed: "Failed to update tier" },
  });
  const store = (tier: string) => {
    choose({ from: stored, tier });
    change.mutate({ from: shown, tier });
  };
  const block = blockedTiers.find((tier) => tier === shown);
  return (
    <div className="sm:w-36">
      {/* Not a native select, which would store each tier that arrow keys pass. A stored word that is none of these tiers shows
          as "Standard", which can still be chosen. */}
      <Select
        value={revenueTiers.find(({ value }) => value === shown)?.value ?? ""}
        onValueChange={block ? ask : store}
      >
        <SelectTrigger
          aria-label={`Change tier for ${name}`}
          title={`Change tier for ${name}`}
          className={formFieldStyle}
        >
          <SelectValue placeholder={revenueTier(shown).name} />
        </SelectTrigger>
        <SelectContent>
          {revenueTiers.map((tier) => (
            <SelectItem key={tier.value} value={tier.value}>
              {tier.name}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
      {block && <p className="mt-1 text-xs text-sell">{capitalized(asWords(block))}</p>}
      <ConfirmDialog
        open={asked !== undefined}
        onOpenChange={() => ask(undefined)}
        title="Change Tier"
        text={`${name} is ${asWords(block ?? "")}, which keeps their signals out of "Signals to Act On Now". A tier of the revenue share ends that, unless violations are still open.`}
        confirm={`Change to ${revenueTier(asked ?? null).name}`}
        busy="Changing..."
        isBusy={false}
        onConfirm={() => {
          if (asked) store(asked);
          ask(undefined);
        }}
      />
    </div>
  );
}
