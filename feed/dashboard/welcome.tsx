/*
 * Greets a user whose dashboard is still empty and offers two ways on: the marketplace as the main
 * button, the leaderboard as the outlined one. It reads no data itself; the name comes from the
 * caller, who also decides when the card is shown.
 */
import { LocaleLink } from "~/core/locale/locale-link";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { ButtonRow } from "~/ui/button-row";
import { Card } from "~/ui/card";

/** Where a platform without signals sends its first users. */
export function Welcome({ name }: { name: string }) {
  // The texts are looked up under "welcome." in the "dashboard" texts. The title's {name} is a
  // placeholder that the translation fills from the value passed along, so translated titles need
  // it as well.
  const t = useSafeTranslations("dashboard");
  return (
    <Card className="px-4 py-8 text-center">
      <h2 className="text-base font-semibold text-balance text-foreground">
        {t("welcome.title", { defaultValue: "Welcome to Vornacle, {name}", name })}
      </h2>
      <p className="mx-auto mt-1.5 max-w-xl text-xs text-balance text-muted-foreground">
        {t("welcome.body", {
          defaultValue:
            "Your dashboard is empty because you haven't followed any signal providers yet. Browse verified providers, review their track records, and follow the ones that match your strategy — their signals will appear here in real time.",
        })}
      </p>
      <ButtonRow className="mt-4 justify-center">
        <Button asChild>
          <LocaleLink to="/marketplace">
            {t("welcome.browseProviders", { defaultValue: "Browse Providers" })}
          </LocaleLink>
        </Button>
        <Button asChild variant="outline">
          <LocaleLink to="/leaderboard">
            {t("welcome.viewLeaderboard", { defaultValue: "View Leaderboard" })}
          </LocaleLink>
        </Button>
      </ButtonRow>
    </Card>
  );
}
