/*
 * Switches between the light and the dark theme. The icon shows where a press leads: in the dark
 * it is the sun, and the press sets "light".
 */
import { Moon, Sun } from "lucide-react";
import { setFrameTheme, useIsDark } from "~/core/theme/theme";
import { Button } from "~/ui/button";

export function FrameThemeToggle() {
  const isDark = useIsDark();
  const Icon = isDark ? Sun : Moon;
  return (
    <Button
      variant="ghost"
      className="size-9 p-0 [&_svg]:size-4"
      onClick={() => setFrameTheme(isDark ? "light" : "dark")}
    >
      <Icon aria-hidden />
      <span className="sr-only">Toggle theme</span>
    </Button>
  );
}
