/*
 * Offers the themes as a row of buttons and marks the chosen one. The card keeps no state of its
 * own: a press calls setFrameTheme, and the choice comes back through useFrameTheme, which draws
 * the mark anew.
 */
import { Check, type LucideIcon, Monitor, Moon, Sun } from "lucide-react";
import { say } from "~/core/say";
import { setFrameTheme, type Theme, useFrameTheme } from "~/core/theme/theme";
import { useSafeTranslations } from "~/core/translation";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { SettingsSection } from "~/ui/settings-section";

/**
 * The buttons appear in this order. Each name is also the end of a translation key, as "dark"
 * reads appearance.dark, so a new theme needs a text there as well.
 */
const themes: [theme: Theme, icon: LucideIcon][] = [
  ["light", Sun],
  ["dark", Moon],
  ["system", Monitor],
];

export function ThemeCard() {
  const t = useSafeTranslations("settings");
  const chosen = useFrameTheme();
  // Pressing the theme that is already chosen sets it once more and repeats the message.
  const choose = (theme: Theme) => {
    setFrameTheme(theme);
    say("success", `Theme changed to ${theme}`);
  };
  // The choice shows as a check mark and in aria-pressed besides the border, so it doesn't rest on
  // colour alone.
  return (
    <Card>
      <SettingsSection title={t("appearance.theme")}>
        <div className="mt-4 grid grid-cols-3 gap-2 sm:gap-3">
          {themes.map(([theme, Icon]) => (
            <button
              key={theme}
              type="button"
              aria-pressed={theme === chosen}
              onClick={() => choose(theme)}
              className={cn(
                "relative flex flex-col items-center gap-2 rounded-lg border px-2 py-4 text-xs font-medium text-muted-foreground outline-hidden transition-colors hover:text-foreground focus-visible:ring-2 focus-visible:ring-ring",
                theme === chosen && "border-primary text-foreground",
              )}
            >
              <Icon aria-hidden className="size-5" />
              {t(`appearance.${theme}`)}
              {theme === chosen && <Check aria-hidden className="absolute top-2 right-2 size-3.5 text-primary" />}
            </button>
          ))}
        </div>
      </SettingsSection>
    </Card>
  );
}
