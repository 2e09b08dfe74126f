import { ChevronRight, X } from "lucide-react";
import { useLayoutEffect, useState } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { cn } from "~/ui/cn";
import { dismissRiskNotice, isRiskNoticeDismissed } from "./risk-notice";

/**
 * Starts hidden, so that a dismissed banner never flashes. On signed-in pages a script in the page's head shows it at
 * once if it wasn't dismissed.
 */
export function RiskBanner({ className }: { className?: string }) {
  const [isShown, setShown] = useState<boolean>();
  useLayoutEffect(() => setShown(!isRiskNoticeDismissed()), []);
  if (isShown === false) return null;

  const dismiss = () => {
    setShown(false);
    dismissRiskNotice();
  };
  return (
    <aside
      aria-label="Risk notice"
      className={cn(
        "items-center justify-center gap-2 border-b bg-card px-3 py-1 text-xs text-muted-foreground pointer-coarse:min-h-10",
        isShown ? "flex" : "hidden in-data-risk-notice:flex",
        className,
      )}
    >
      {/* On tablets the text takes two lines of even length; on small laptops it just fits into one. */}
      <p className="min-w-0 text-center leading-tight text-balance sm:max-lg:max-w-sm lg:max-xl:tracking-tight">
        <strong className="font-semibold whitespace-nowrap text-foreground">Not financial advice.</strong>{" "}
        <span className="hidden sm:inline">
          Signals are educational ideas — trading involves substantial risk and is not suitable for every investor.
        </span>
        <span className="inline-block max-[22rem]:inline sm:hidden">Trading involves substantial risk.</span>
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
