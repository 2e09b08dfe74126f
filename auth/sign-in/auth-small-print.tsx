/*
 * Shows the risk note and the legal links below the sign-in card. The note goes through
 * translation, the footer does not.
 */
import { useId } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useSafeTranslations } from "~/core/translation";

const legalLink = "reach rounded-sm underline-offset-4 hover:text-foreground hover:underline";

/** What a visitor should know before trading, and who says so. */
export function AuthSmallPrint() {
  const t = useSafeTranslations("auth");
  // A generated id, because the built auth page holds two cards at once and a fixed one would
  // occur twice in the document.
  const heading = useId();
  // The year has a span of its own because `suppressHydrationWarning` covers only an element's own
  // text. A page built in one year and opened in the next differs exactly there.
  return (
    <div className="flex flex-col gap-4 px-1 text-center text-xs leading-relaxed text-muted-foreground">
      <div role="note" aria-labelledby={heading}>
        <strong id={heading} className="font-semibold text-foreground">
          {t("riskTitle", { defaultValue: "Risk Disclosure:" })}
        </strong>{" "}
        {t("riskText", {
          defaultValue:
            "Trading involves substantial risk of loss and is not suitable for every investor. Past performance is not indicative of future results. Only trade with capital you can afford to lose.",
        })}
      </div>
      <footer className="flex items-center justify-center gap-3">
        <span>
          © <span suppressHydrationWarning>{new Date().getFullYear()}</span> Vornacle
        </span>
        <LocaleLink to="/terms" className={legalLink}>
          Terms
        </LocaleLink>
        <LocaleLink to="/privacy" className={legalLink}>
          Privacy
        </LocaleLink>
      </footer>
    </div>
  );
}
