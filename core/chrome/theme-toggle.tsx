import { Monitor, Moon, Sun } from "lucide-react";
import { useSiteTheme } from "~/core/theme/theme";
import { Button } from "~/ui/button";
import { useOnDemand } from "../use-on-demand";

const icons = { light: Sun, dark: Moon, system: Monitor };

const loadMenu = () => import("./theme-menu").then(({ ThemeMenu }) => ThemeMenu);
const fetchAhead = () => void loadMenu().catch(() => {});

/**
 * The theme of the public site. Its menu arrives when somebody reaches for it: menus are a good part of what a public
 * page weighs, and most visitors open none.
 */
export function ThemeToggle() {
  const Icon = icons[useSiteTheme()];
  const [Menu, openMenu] = useOnDemand(loadMenu);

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
      onPointerEnter={fetchAhead}
      onFocus={fetchAhead}
      onClick={openMenu}
    >
      {face}
    </Button>
  );
}
