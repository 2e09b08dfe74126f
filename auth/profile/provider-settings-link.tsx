import { ChevronRight, ShieldCheck } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";

/** The earnings page sends providers here for the identity check, which is among their settings. */
export const ProviderSettingsLink = () => (
  <LocaleLink
    to="/provider/settings"
    className="mb-3 flex items-center gap-3 rounded-lg border bg-card p-3 outline-hidden transition-colors hover:border-primary/40 focus-visible:ring-2 focus-visible:ring-ring"
  >
    <ShieldCheck aria-hidden className="size-5 shrink-0 text-accent" />
    <span className="min-w-0 flex-1">
      <span className="block text-sm font-medium text-foreground">Provider settings</span>
      <span className="block text-xs text-muted-foreground">With the KYC verification that payouts need</span>
    </span>
    <ChevronRight aria-hidden className="size-4 shrink-0 text-muted-foreground" />
  </LocaleLink>
);
