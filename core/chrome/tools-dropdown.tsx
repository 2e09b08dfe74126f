/*
 * Draws the "Tools" entry of the wide header with a panel that opens by mouse, tap or keyboard.
 * `open` decides everything: setting it makes `useLate` fetch the panel's code, and the panel
 * appears once that has come. Pointer, focus, Escape and presses elsewhere all end in `setOpen`,
 * and only a departing mouse closes it with a delay.
 */
import { ChevronDown } from "lucide-react";
import { type FocusEvent, type PointerEvent, useEffect, useId, useRef, useState } from "react";
import { useLocalePathname } from "~/core/locale/navigation";
import { isWithin } from "~/core/locale/routing";
import { cn } from "~/ui/cn";
import { late, useLate } from "../late";
import { headerItem } from "./header-nav-links";

/**
 * In milliseconds. A mouse that is back after 150 finds the panel still open; after 250 it has
 * closed.
 */
const patience = 200;

const toolsPanel = late(() => import("./tools-panel").then(({ ToolsPanel }) => ToolsPanel));

/**
 * Only a mouse opens the panel by pointing. A finger also "enters" right before it taps, and the tap would then close
 * the panel again.
 */
const isMouse = (event: PointerEvent) => event.pointerType === "mouse";

export function ToolsDropdown() {
  const path = useLocalePathname();
  const [open, setOpen] = useState(false);
  const { data: Panel } = useLate(toolsPanel, open);
  const widget = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  // A ref, since the timer has to outlast renders and needn't cause one.
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const panelId = useId();
  // The trade journal's page counts as a tool although its address isn't below `/tools`.
  const current = isWithin(path, "/tools") || path === "/trade-journal";
  const close = () => setOpen(false);

  useEffect(() => {
    const pressed = ({ target }: MouseEvent) => {
      // Presses inside are left to the button and the links. Closing here on `mousedown` would
      // make the button's click open the panel again.
      if (!widget.current?.contains(target as Node)) setOpen(false);
    };
    document.addEventListener("mousedown", pressed);
    return () => {
      document.removeEventListener("mousedown", pressed);
      // Keeps a pending close from firing after the dropdown is gone.
      clearTimeout(closing.current);
    };
  }, []);

  useEffect(() => {
    if (!open) return;
    const pressed = ({ key }: KeyboardEvent) => {
      if (key !== "Escape") return;
      // The focus goes back to the button only if it was in here. Someone who opened the panel by
      // mouse while typing elsewhere keeps their place.
      if (widget.current?.contains(document.activeElement)) button.current?.focus();
      setOpen(false);
    };
    document.addEventListener("keydown", pressed);
    return () => document.removeEventListener("keydown", pressed);
  }, [open]);

  const enter = (event: PointerEvent) => {
    if (!isMouse(event)) return;
    // Cancels the close that a short trip outside has started.
    clearTimeout(closing.current);
    setOpen(true);
  };
  const leave = (event: PointerEvent) => {
    if (isMouse(event)) closing.current = setTimeout(close, patience);
  };
  const leaveByKeyboard = ({ relatedTarget }: FocusEvent) => {
    // React's `onBlur` bubbles, so this also hears the links in the panel. `relatedTarget` is null
    // when the focus goes to no element, as when the window loses it, and the panel then stays
    // open.
    if (relatedTarget && !widget.current?.contains(relatedTarget)) close();
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: watches its button and links, which are the controls
    <div ref={widget} className="relative" onPointerEnter={enter} onPointerLeave={leave} onBlur={leaveByKeyboard}>
      <button
        ref={button}
        type="button"
        aria-expanded={open}
        aria-controls={open && Panel ? panelId : undefined}
        aria-current={current ? "page" : undefined}
        onClick={() => setOpen(!open)}
        className={cn(headerItem(current), "gap-1")}
      >
        Tools
        <ChevronDown aria-hidden className={cn("size-3.5 transition-transform duration-150", open && "rotate-180")} />
      </button>
      {open && Panel && <Panel id={panelId} path={path} onChosen={close} />}
    </div>
  );
}
