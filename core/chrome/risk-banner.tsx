import { ChevronRight, X } from "lucide-react";
import { useEffect, useState } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { cn } from "~/ui/cn";
import { readStored, store } from "../storage";

const dismissedKey = "vornacle_risk_banner_dismissed_at";
const dismissalLasts = 30 * 24 * 60 * 60 * 1000;

/** A value that isn't a time counts as no dismissal. */
export function isDismissed(stored: string | null, now: number): boolean {
  const dismissedAt = Number.parseInt(stored ?? "", 10);
  return Number.isFinite(dismissedAt) && now - dismissedAt < dismissalLasts;
}

/** Starts hidden, so that a dismissed banner never flashes. */
export function RiskBanner({ className }: { className?: string }) {
  const [shown, setShown] = useState(false);
  useEffect(() => setShown(!isDismissed(readStored(dismissedKey), Date.now())), []);
  if (!shown) return null;

  const dismiss = () => {
    setShown(false);
    store(dismissedKey, String(Date.now()));
  };
  return (
    <aside
      aria-label="Risk notice"
      className={cn(
        "flex items-center justify-center gap-2 border-b bg-card px-3 py-1 text-xs text-muted-foreground pointer-coarse:min-h-10",
        className,
      )}
    >
      <p className="min-w-0 text-center leading-tight text-balance">
        <strong className="font-semibold whitespace-nowrap text-foreground">Not financial advice.</strong>{" "}
        <span className="hidden sm:inline">
          Signals are educational ideas — trading involves substantial risk and is not suitable for every investor.
        </span>
        <span className="inline-block sm:hidden">Trading involves substantial risk.</span>
      </p>
      <LocaleLink
        to="/risk-disclosure"
        className="reach inline-flex shrink-0 items-center py-1 font-medium text-foreground underline-offset-2 hover:underline"
      >
        Learn more
        <ChevronRight aria-hidden className="size-3" />
      </LocaleLink>
      <button
        type="button"
        aria-label="Dismiss risk banner"
        onClick={dismiss}
        className="reach flex size-6 shrink-0 items-center justify-center rounded-sm transition-colors hover:bg-secondary hover:text-foreground"
      >
        <X aria-hidden className="size-3.5" />
      </button>
    </aside>
  );
}
