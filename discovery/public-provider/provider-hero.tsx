/*
 * Presents a provider at the top of their public page: portrait, name and badges, chips for what
 * they trade, links to the full profile and a row of figures. Nearly all of it comes from the
 * provider record; the numbers of active and closed signals are passed in separately and fall back
 * to 0. Both links lead to the same profile address.
 */
import { Eye, UserPlus } from "lucide-react";
import { MembersLink } from "~/core/session/members-link";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { dateText } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { VerifiedBadge } from "~/ui/verified-mark";
import { IdentityBadge } from "../identity-badge";
import type { ProviderRecord } from "../provider-record";
import { riskProfile } from "./risk-profile";

interface ProviderHeroProps {
  provider: ProviderRecord;
  /**
   * Strings are accepted too, so a caller can show some text in place of a number.
   */
  signalStats?: { active: number | string; closed: number | string };
}

/** Who the provider is, and how much they do. */
export function ProviderHero({ provider, signalStats = { active: 0, closed: 0 } }: ProviderHeroProps) {
  // Both may be missing, and their tiles are then left out. The years are tested with a ternary
  // because React would print the 0 that `years && …` yields. Seven years read "7+ yrs".
  const { created_at: created, experience_years: years } = provider;
  // For followers and ideas `??` keeps a real 0 as a figure and passes null only for a missing
  // count. Four tiles are fixed and two depend on the record, which makes at most the six columns
  // of the wide layout.
  return (
    <Card className="overflow-hidden">
      <div aria-hidden className="h-16 bg-linear-to-r from-primary/35 via-primary/10 to-accent/30 sm:h-20" />
      <div className="flex flex-col gap-3 px-3 pb-3 sm:px-4 md:flex-row md:items-end md:justify-between">
        <div className="flex min-w-0 flex-col gap-3 sm:flex-row">
          <Portrait
            name={provider.name}
            picture={provider.avatar_url}
            className="-mt-8 size-20 border-4 border-card bg-card sm:-mt-10 sm:size-24"
          />
          <div className="min-w-0 space-y-2 sm:pt-3">
            <div className="text-xl font-bold text-balance wrap-break-word text-foreground sm:text-2xl">
              <h1 className="mr-2 inline">{provider.name}</h1>
              {provider.is_verified && <VerifiedBadge className="mr-2 align-middle" />}
              {provider.kyc_verified && <IdentityBadge />}
            </div>
            <Chips provider={provider} />
          </div>
        </div>
        <Actions providerId={provider.id} />
      </div>
      <FigureRow className="grid-cols-3 border-t p-3 lg:grid-cols-6">
        <FigureTile label="Followers" value={provider.followers_count ?? null} />
        <FigureTile label="Total Ideas" value={provider.total_signals ?? null} />
        <FigureTile label="Active" value={signalStats.active} className="text-buy" />
        <FigureTile label="Completed" value={signalStats.closed} />
        {created && <FigureTile label="Member Since" value={dateText(created, "MMM yyyy")} />}
        {years ? <FigureTile label="Experience" value={`${years}+ yrs`} /> : null}
      </FigureRow>
    </Card>
  );
}

function Chips({ provider }: { provider: ProviderRecord }) {
  const risk = riskProfile(provider);
  // Three at most, to keep the chips short; a provider without specializations gives an empty
  // list.
  const fields = provider.specializations?.slice(0, 3) ?? [];
  // The style gets its own chip unless one of the chips shown already says the same, whatever the
  // case: "Scalping" hides "scalping". The comparison covers the three shown, so a style that
  // equals the fourth specialization still appears.
  const style = provider.trading_style;
  return (
    <ul className="flex flex-wrap gap-1.5 *:flex">
      {fields.map((field) => (
        <li key={field}>
          <Badge variant="outline">{field}</Badge>
        </li>
      ))}
      {style && !fields.some((field) => field.toLowerCase() === style.toLowerCase()) && (
        <li>
          <Badge variant="secondary">{style}</Badge>
        </li>
      )}
      <li>
        <Badge variant={risk.badge}>{risk.name} Risk</Badge>
      </li>
    </ul>
  );
}

/**
 * Hidden on narrow screens and shown from the `sm` width up, the very width at which
 * `MobileCtaBar` disappears.
 */
function Actions({ providerId }: { providerId: string }) {
  // `as const` keeps the type as a path that begins with `/provider/`; without it the constant
  // would widen to a plain string.
  const profile = `/provider/${providerId}` as const;
  return (
    <div className="hidden shrink-0 gap-2 sm:flex">
      <Button asChild size="lg" variant="outline">
        <MembersLink wanted={profile}>
          <Eye aria-hidden />
          View Full Profile
        </MembersLink>
      </Button>
      <Button asChild size="lg">
        <MembersLink wanted={profile}>
          <UserPlus aria-hidden />
          Follow
        </MembersLink>
      </Button>
    </div>
  );
}
