/*
 * Draws the Tools button of the header and, while `open` is true, a panel of links below it.
 * Hover, clicks, Escape, a press outside and focus moving away all work on that one state. The
 * wrapping `div` carries the hover and blur handlers, so button and panel count as one area, and
 * `widget` lets the document's listeners tell inside from outside. Leaving with the mouse closes
 * through the timer in `closing`, which coming back cancels.
 */
import { ArrowRight, ChevronDown } from "lucide-react";
import { type FocusEvent, type PointerEvent, useEffect, useId, useRef, useState } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useLocalePathname } from "~/core/locale/navigation";
import { isWithin } from "~/core/locale/routing";
import { cn } from "~/ui/cn";
import { headerEntry } from "./header-nav-links";
import { tools } from "./tools-list";

/**
 * Milliseconds that the panel outlives the mouse, so that a short slip off its edge doesn't close
 * it: back after 150 it is still open, after 250 it has closed.
 */
const patience = 200;

/** A finger "enters" right before it taps: opening then would let the tap close the panel again. */
const isMouse = (event: PointerEvent) => event.pointerType === "mouse";

export function ToolsDropdown() {
  const path = useLocalePathname();
  const [open, setOpen] = useState(false);
  const widget = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  // A ref, since a new timer needs no new drawing, yet handlers made by a later render must find
  // it to cancel it.
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const panelId = useId();
  const current = isWithin(path, "/tools") || path === "/trade-journal";
  const close = () => setOpen(false);

  useEffect(() => {
    const pressed = ({ target }: MouseEvent) => {
      // The button counts as inside. Closing on its `mousedown` would let the click that follows
      // find `open` false and open the panel again.
      if (!widget.current?.contains(target as Node)) setOpen(false);
    };
    document.addEventListener("mousedown", pressed);
    return () => {
      document.removeEventListener("mousedown", pressed);
      // A timer still running must not outlive the component.
      clearTimeout(closing.current);
    };
  }, []);

  useEffect(() => {
    if (!open) return;
    const pressed = ({ key }: KeyboardEvent) => {
      if (key !== "Escape") return;
      // The focused link goes away with the panel, so focus returns to the button first. Focus
      // elsewhere on the page stays where it is.
      if (widget.current?.contains(document.activeElement)) button.current?.focus();
      setOpen(false);
    };
    document.addEventListener("keydown", pressed);
    return () => document.removeEventListener("keydown", pressed);
  }, [open]);

  const enter = (event: PointerEvent) => {
    if (!isMouse(event)) return;
    clearTimeout(closing.current);
    setOpen(true);
  };
  const leave = (event: PointerEvent) => {
    if (isMouse(event)) closing.current = setTimeout(close, patience);
  };
  const leaveByKeyboard = ({ relatedTarget }: FocusEvent) => {
    // `relatedTarget` is null when nothing else takes the focus, as when the window loses it. The
    // panel then stays, and a press outside is left to the `mousedown` listener.
    if (relatedTarget && !widget.current?.contains(relatedTarget)) close();
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: watches its button and links, which are the controls
    <div ref={widget} className="relative" onPointerEnter={enter} onPointerLeave={leave} onBlur={leaveByKeyboard}>
      <button
        ref={button}
        type="button"
        aria-expanded={open}
        aria-controls={open ? panelId : undefined}
        aria-current={current ? "page" : undefined}
        onClick={() => setOpen(!open)}
        className={cn(headerEntry(current), "gap-1")}
      >
        Tools
        <ChevronDown aria-hidden className={cn("size-3.5 transition-transform duration-150", open && "rotate-180")} />
      </button>
      {open && (
        <div
          id={panelId}
          data-state="open"
          data-side="bottom"
          className="surface-motion absolute top-full left-0 z-50 w-120 rounded-lg border bg-popover p-3 text-popover-foreground shadow-xl shadow-black/20"
        >
          <div className="flex items-center justify-between px-2 pb-2">
            <h2 className="text-xs font-semibold">Free Trading Tools</h2>
            <LocaleLink
              to="/tools"
              onClick={close}
              className="inline-flex items-center gap-1 text-xs font-medium text-primary hover:underline"
            >
              View all
              <ArrowRight aria-hidden className="size-3" />
            </LocaleLink>
          </div>
          <ul className="grid grid-cols-2 gap-1">
            {tools.map(({ path: target, label, description, icon: Icon }) => (
              <li key={target}>
                <LocaleLink
                  to={target}
                  onClick={close}
                  aria-current={target === path ? "page" : undefined}
                  className={cn(
                    "flex items-center gap-2.5 rounded-sm p-2 transition-colors hover:bg-secondary",
                    target === path && "bg-primary/10",
                  )}
                >
                  <span className="flex size-8 shrink-0 items-center justify-center rounded-sm bg-primary/12 text-primary">
                    <Icon aria-hidden className="size-4" />
                  </span>
                  <span className="min-w-0">
                    <span className="block text-xs font-medium">{label}</span>
                    <span className="block truncate text-11 text-muted-foreground">{description}</span>
                  </span>
                </LocaleLink>
              </li>
            ))}
          </ul>
        </div>
      )}
    </div>
  );
}
