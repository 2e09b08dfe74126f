/*
 * Shows the filters to everyone, but lays an offer to upgrade over them when they are locked. The
 * filters stay mounted underneath and show faintly through the offer.
 */
import { Lock } from "lucide-react";
import type { ReactNode } from "react";
import { Link } from "react-router";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";

/** Covers the filters for readers whose membership doesn't open them. */
export function LockedFilters({ isLocked, children }: { isLocked: boolean; children: ReactNode }) {
  // Every child is put into the same grid cell, so the offer overlaps the filters and the cell
  // grows to the taller of the two. The inert attribute takes the filters out of reach of pointer,
  // keyboard and screen readers. The offer has to stay outside that element, or its link would be
  // dead too.
  return (
    <div className="grid *:[grid-area:1/1]">
      <div inert={isLocked} className="min-w-0 self-center">
        {children}
      </div>
      {isLocked && <Offer />}
    </div>
  );
}

function Offer() {
  const t = useSafeTranslations("marketplace");
  return (
    <div className="relative flex flex-wrap items-center justify-center gap-x-4 gap-y-2 rounded-lg border border-primary/30 bg-card/90 px-4 py-3 backdrop-blur-[3px] max-sm:text-center">
      <Lock aria-hidden className="size-4.5 shrink-0 text-primary" />
      <div className="max-sm:w-full">
        <p className="text-xs font-semibold text-foreground">
          {t("advancedFiltering.title", { defaultValue: "Advanced Filters" })}
        </p>
        <p className="text-xs text-balance text-muted-foreground">
          {t("advancedFiltering.requires", {
            defaultValue: "Upgrade to Trader for asset filters, min trade count, and verified-only filtering.",
          })}
        </p>
      </div>
      <Button asChild>
        <Link to="/pricing">{t("advancedFiltering.cta", { defaultValue: "Upgrade to Trader" })}</Link>
      </Button>
    </div>
  );
}
