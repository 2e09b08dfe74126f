/*
 * Draws the button that shows the current theme and, once asked, the menu to change it. `LateMenu`
 * shows the plain button until the menu's code is there, then the menu with the same button as its
 * trigger.
 */
import { Monitor, Moon, Sun } from "lucide-react";
import { useSiteTheme } from "~/core/theme/theme";
import { Button } from "~/ui/button";
import { late } from "../late";
import { LateMenu } from "../late-menu";

/**
 * Needs a key for each value `useSiteTheme` can return.
 */
const icons = { light: Sun, dark: Moon, system: Monitor };

const themeMenu = late(() => import("./theme-menu").then(({ ThemeMenu }) => ThemeMenu));

/** The theme of the public site. */
export function ThemeToggle() {
  const Icon = icons[useSiteTheme()];
  // Shared by both buttons, so that the exchange isn't seen. `as const` keeps the literal types,
  // which would otherwise widen to `string`.
  const look = { variant: "ghost", size: "icon", className: "size-9 [&_svg]:size-4" } as const;
  const face = (
    <>
      <Icon aria-hidden />
      <span className="sr-only">Toggle theme</span>
    </>
  );
  return (
    <LateMenu
      script={themeMenu}
      button={(props) => (
        <Button {...look} {...props}>
          {face}
        </Button>
      )}
    >
      {(Menu) => <Menu trigger={<Button {...look}>{face}</Button>} />}
    </LateMenu>
  );
}
