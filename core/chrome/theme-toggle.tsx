import { Monitor, Moon, Sun } from "lucide-react";
import { useState } from "react";
import { useSiteTheme } from "~/core/theme/theme";
import { Button } from "~/ui/button";
import { late, useLate } from "../late";

const icons = { light: Sun, dark: Moon, system: Monitor };

const themeMenu = late(() => import("./theme-menu").then(({ ThemeMenu }) => ThemeMenu));

/**
 * The theme of the public site. Its menu arrives when somebody reaches for it: menus are a good part of what a public
 * page weighs, and most visitors open none.
 */
export function ThemeToggle() {
  const Icon = icons[useSiteTheme()];
  const [isWanted, setWanted] = useState(false);
  const { data: Menu } = useLate(themeMenu, isWanted);

  const look = { variant: "ghost", size: "icon", className: "size-9 [&_svg]:size-4" } as const;
  const face = (
    <>
      <Icon aria-hidden />
      <span className="sr-only">Toggle theme</span>
    </>
  );
  if (Menu) return <Menu trigger={<Button {...look}>{face}</Button>} />;

  return (
    <Button
      {...look}
      aria-haspopup="menu"
      aria-expanded={false}
      onPointerEnter={themeMenu.fetch}
      onFocus={themeMenu.fetch}
      onClick={() => setWanted(true)}
    >
      {face}
    </Button>
  );
}
