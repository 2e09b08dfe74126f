import { capitalized } from "~/ui/format/capitalized";
import type { ProviderRecord } from "../provider-record";

/** The provider's own word for it, in a colour where it has one. */
export function riskProfile({ risk_profile: stored }: Pick<ProviderRecord, "risk_profile">) {
  const name = capitalized(stored || "moderate");
  if (name === "Conservative") return { name, badge: "success", color: "text-buy" } as const;
  if (name === "Aggressive") return { name, badge: "high", color: "text-sell" } as const;
  return { name, badge: "medium", color: "text-primary" } as const;
}
