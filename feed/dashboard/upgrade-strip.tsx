/*
 * Shows a card that advertises the paid features and links to the pricing page.
 */
import { Sparkles } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";

/**
 * It takes no props and looks at no plan, so whoever renders it decides who sees it.
 */
export function UpgradeStrip() {
  // Both texts are looked up by key in the "dashboard" texts, with the English here as their
  // default; the button's label is fixed.
  const t = useSafeTranslations("dashboard");
  return (
    <Card className="flex items-start gap-2.5 p-3">
      <Sparkles className="mt-0.5 size-4 shrink-0 text-primary" aria-hidden />
      <div className="min-w-0 grow">
        <h2 className="text-xs font-semibold text-foreground">
          {t("tradingOverview", { defaultValue: "Unlock advanced features" })}
        </h2>
        <p className="mt-0.5 text-xs text-muted-foreground">
          {t("realTimeOpportunities", {
            defaultValue: "Get real-time alerts, advanced filters, and pro analytics.",
          })}
        </p>
      </div>
      <Button asChild variant="outline" size="sm" className="self-center">
        <LocaleLink to="/pricing">Upgrade</LocaleLink>
      </Button>
    </Card>
  );
}
