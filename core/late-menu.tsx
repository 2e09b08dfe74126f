import { type ComponentProps, type KeyboardEvent, type ReactNode, useState } from "react";
import { type Late, useLate } from "./late";

type ButtonProps = Pick<
  ComponentProps<"button">,
  "type" | "aria-haspopup" | "aria-expanded" | "onPointerEnter" | "onFocus" | "onClick" | "onKeyDown"
>;

interface LateMenuProps<Menu> {
  script: Late<Menu>;
  /** The button as it is while the menu is closed. */
  button: (props: ButtonProps) => ReactNode;
  /** The menu. It has to open as it appears, and brings a button of its own that replaces the first one. */
  children: (menu: Menu) => ReactNode;
}

/**
 * Shows a button, and replaces it by the menu at the first press. Menus are a good part of what a page weighs, and most
 * of them are never opened.
 */
export function LateMenu<Menu>({ script, button, children }: LateMenuProps<Menu>) {
  const [isWanted, setWanted] = useState(false);
  const { data: menu } = useLate(script, isWanted);
  if (isWanted && menu) return children(menu);

  const open = () => setWanted(true);
  return button({
    type: "button",
    "aria-haspopup": "menu",
    "aria-expanded": false,
    onPointerEnter: script.fetch,
    onFocus: script.fetch,
    onClick: open,
    onKeyDown(event: KeyboardEvent) {
      if (event.key !== "ArrowDown") return;
      event.preventDefault();
      open();
    },
  });
}
