import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { decide } from "~/admin/decide";
import { say } from "~/core/say";
import { blockedTiers } from "~/feed/actionable/blocked-tiers";
import { formFieldStyle } from "~/ui/field-style";
import { asWords } from "~/ui/format/capitalized";
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from "~/ui/select";
import { revenueTier, revenueTiers } from "./revenue-tiers";
import type { TierProvider } from "./tier-reads";

/**
 * Stores a tier as soon as it is chosen. A suspension stands in the same column: it isn't lifted by a choice that means
 * the revenue share.
 */
export function TierChoice({ provider: { id, name, provider_tier: stored } }: { provider: TierProvider }) {
  const [choice, choose] = useState({ from: stored, tier: stored });
  // What was chosen stands there until the list says what is stored.
  const shown = choice.from === stored ? choice.tier : stored;
  const change = useMutation({
    scope: { id: `tier of ${id}` },
    mutationFn: (next: { from: string | null; tier: string }) =>
      decide("providers", { id, provider_tier: next.from }, { provider_tier: next.tier }),
    onSuccess: (_, { tier }) => say("success", `Tier updated to ${tier}`),
    onError: () => choose({ from: stored, tier: stored }),
    meta: { changes: ["providers"], failed: "Failed to update tier" },
  });
  const block = blockedTiers.find((tier) => tier === stored);
  return (
    <div className="sm:w-36">
      {/* The device's own list would store each tier that arrow keys pass. */}
      <Select
        disabled={block !== undefined}
        value={revenueTier(shown).value}
        onValueChange={(tier) => {
          choose({ from: stored, tier });
          change.mutate({ from: shown, tier });
        }}
      >
        <SelectTrigger
          aria-label={`Change tier for ${name}`}
          title={`Change tier for ${name}`}
          className={formFieldStyle}
        >
          <SelectValue />
        </SelectTrigger>
        <SelectContent>
          {revenueTiers.map((tier) => (
            <SelectItem key={tier.value} value={tier.value}>
              {tier.name}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
      {block && <p className="mt-1 text-xs text-sell">Stays {asWords(block)}</p>}
    </div>
  );
}
