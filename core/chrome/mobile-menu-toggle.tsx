import { Menu, X } from "lucide-react";
import { useEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { Button } from "~/ui/button";
import type { HeaderNavItem } from "./header-nav-links";
import { MobileMenuPanel } from "./mobile-menu-panel";

/** The menu of narrow screens. Its panel covers the page, so the page behind it neither scrolls nor takes the focus. */
export function MobileMenuToggle({ navItems }: { navItems: HeaderNavItem[] }) {
  const [open, setOpen] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  const panel = useRef<HTMLElement>(null);

  useEffect(() => {
    if (!open) return;
    // Only on narrow screens: when a phone is turned and becomes wide, the page is visible again and has to scroll.
    document.body.classList.add("max-md:overflow-hidden");
    panel.current?.focus();

    const focused = ({ target }: FocusEvent) => {
      const inside = panel.current?.contains(target as Node) || button.current?.contains(target as Node);
      if (!inside) setOpen(false);
    };
    const pressed = ({ key }: KeyboardEvent) => {
      if (key !== "Escape") return;
      button.current?.focus();
      setOpen(false);
    };
    document.addEventListener("focusin", focused);
    document.addEventListener("keydown", pressed);
    return () => {
      document.body.classList.remove("max-md:overflow-hidden");
      document.removeEventListener("focusin", focused);
      document.removeEventListener("keydown", pressed);
    };
  }, [open]);

  const Icon = open ? X : Menu;
  return (
    <>
      <Button
        ref={button}
        variant="ghost"
        size="icon"
        aria-label={open ? "Close menu" : "Open menu"}
        aria-expanded={open}
        onClick={() => setOpen(!open)}
        className="size-9 md:hidden [&_svg]:size-5"
      >
        <Icon aria-hidden />
      </Button>
      {open &&
        createPortal(
          <MobileMenuPanel ref={panel} navItems={navItems} onChosen={() => setOpen(false)} />,
          document.body,
        )}
    </>
  );
}
