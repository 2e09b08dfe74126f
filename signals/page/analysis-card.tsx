import { Lock } from "lucide-react";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { LocaleLink } from "~/core/locale/locale-link";
import { Card } from "~/ui/card";
import { Skeleton } from "~/ui/skeleton";

/** The provider's reasoning, which a paid membership opens. */
export function AnalysisCard({ analysis }: { analysis: string }) {
  const { features, isLoading } = usePlatformFeatures();
  return (
    <Card className="p-3">
      <h2 className="mb-2 text-sm font-semibold">Analysis</h2>
      {isLoading ? (
        <Skeleton className="h-16" />
      ) : features.hasFullSignalContext ? (
        <p className="max-w-prose text-xs leading-relaxed text-pretty wrap-anywhere whitespace-pre-line text-foreground">
          {analysis}
        </p>
      ) : (
        <div className="relative overflow-hidden rounded-sm">
          <p aria-hidden className="absolute inset-0 text-xs leading-relaxed text-muted-foreground blur-xs select-none">
            {analysis}
          </p>
          <div className="relative flex flex-col items-center gap-1 bg-linear-to-b from-transparent to-card to-25% px-4 pt-8 pb-1 text-center">
            <Lock aria-hidden className="size-4 text-primary" />
            <p className="text-xs font-semibold text-foreground">Full signal context</p>
            <p className="text-xs text-muted-foreground">Upgrade to Trader to read provider analysis</p>
            <LocaleLink to="/pricing" className="reach rounded-sm px-2 py-1 text-xs font-semibold brand-link">
              Upgrade
            </LocaleLink>
          </div>
        </div>
      )}
    </Card>
  );
}
