import { useEffect, useEffectEvent, useRef } from "react";
import type { Address } from "~/core/locale/addresses";
import { useLocaleRouter } from "~/core/locale/navigation";

const places: Record<string, Address> = { d: "/dashboard", m: "/marketplace", s: "/settings", j: "/journal" };
/** Milliseconds in which the second key has to follow "G". */
const patience = 1500;

const writing = "input, textarea, select, [role=combobox], [contenteditable]:not([contenteditable=false])";
/**
 * What takes the keys while it is open. The question about cookies doesn't, since it can stand over the page for days.
 */
const choosing = "[role=dialog]:not([data-cookie-question]), [role=alertdialog], [role=menu], [role=listbox]";

/** Whether a key is meant for something else: a field in which somebody types, or an open menu or dialog. */
const isTaken = ({ target, ctrlKey, metaKey, altKey, defaultPrevented }: KeyboardEvent): boolean =>
  defaultPrevented ||
  ctrlKey ||
  metaKey ||
  altKey ||
  (target instanceof Element && target.closest(writing) !== null) ||
  document.querySelector(choosing) !== null;

interface FrameKeys {
  onSearch: () => void;
  /** Null for users who can't publish. */
  onPublish: (() => void) | null;
}

/** The keys that work on every signed-in page; the help centre lists them. */
export function useFrameKeys({ onSearch, onPublish }: FrameKeys): void {
  const { push } = useLocaleRouter();
  const going = useRef(0);

  const pressed = useEffectEvent((event: KeyboardEvent) => {
    const key = event.key.toLowerCase();
    if (event.key === "k" && (event.ctrlKey || event.metaKey)) {
      event.preventDefault();
      return onSearch();
    }
    if (isTaken(event)) return;
    const isGoing = event.timeStamp - going.current < patience;
    going.current = key === "g" ? event.timeStamp : 0;
    const place = isGoing && places[key];
    if (place) return push(place);
    const answers: Record<string, (() => void) | null> = {
      "/": onSearch,
      "?": () => push("/help#shortcuts"),
      n: onPublish,
    };
    const answer = answers[key];
    if (!answer) return;
    event.preventDefault(); // the letter would land in the field that opens
    answer();
  });
  useEffect(() => {
    const listen = (event: KeyboardEvent) => pressed(event);
    document.addEventListener("keydown", listen);
    return () => document.removeEventListener("keydown", listen);
  }, []);
}
