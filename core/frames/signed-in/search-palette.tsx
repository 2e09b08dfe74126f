/*
 * Draws a dialog with one text field that leads to pages of the app or to a marketplace search.
 * `SearchPalette` holds the dialog and passes its closing on; `PageSearch` turns the typed text
 * into one list, and `FoundPage` draws each entry of it as a link. A blank field lists fixed
 * links, while a typed text lists matching menu items followed by the marketplace entry. Enter and
 * a click both call `onLeave`, so the parent that owns `open` can close the palette.
 */
import { BookOpen, type LucideIcon, Search, Settings, Signal, Store } from "lucide-react";
import { Dialog } from "radix-ui";
import { useState } from "react";
import { Link } from "react-router";
import type { Address } from "~/core/locale/addresses";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useRole } from "~/core/session/use-role";
import { useSafeTranslations } from "~/core/translation";
import { cn } from "~/ui/cn";
import { modalBackdrop } from "~/ui/modal-style";
import { useReturnFocus } from "~/ui/use-return-focus";
import { KeyHint } from "./key-hint";
import { matchingItems } from "./matching-items";
import { menuOf } from "./menus";

interface PageLink {
  label: string;
  path: Address;
  icon: LucideIcon;
}

/**
 * Listed while the field is blank, whatever the user's role. The paths also serve as React keys,
 * so no two entries may share one.
 */
const quickLinks: PageLink[] = [
  { label: "Marketplace", path: "/marketplace", icon: Store },
  { label: "Signals", path: "/signals-explorer", icon: Signal },
  { label: "Journal", path: "/journal", icon: BookOpen },
  { label: "Settings", path: "/settings", icon: Settings },
];

interface SearchPaletteProps {
  open: boolean;
  onClose: () => void;
}

/**
 * The parent owns `open`. Radix reports both directions through `onOpenChange`, but only a close
 * is passed on.
 */
export function SearchPalette({ open, onClose }: SearchPaletteProps) {
  const focus = useReturnFocus({});
  return (
    <Dialog.Root open={open} onOpenChange={(next) => !next && onClose()}>
      <Dialog.Portal>
        <Dialog.Overlay className={cn(modalBackdrop, "bg-black/60")} />
        <Dialog.Content
          aria-describedby={undefined}
          {...focus}
          // Closes without fading: reopened while it still fades, it would show the old text.
          className="surface-motion data-[state=closed]:animate-none fixed inset-x-3 top-[max(12dvh,var(--top-inset))] z-50 mx-auto max-w-lg overflow-hidden rounded-lg border bg-popover text-popover-foreground shadow-2xl shadow-black/50 outline-hidden"
        >
          <Dialog.Title className="sr-only">Search</Dialog.Title>
          <PageSearch onLeave={onClose} />
        </Dialog.Content>
      </Dialog.Portal>
    </Dialog.Root>
  );
}

/** Finds the pages of the sidebar's menu, and hands the rest to the marketplace. Begins anew each time it opens. */
function PageSearch({ onLeave }: { onLeave: () => void }) {
  // Kept below `Dialog.Content`, which Radix removes on closing, so the next opening mounts a
  // fresh, empty field.
  const [text, setText] = useState("");
  const { role } = useRole();
  const { push } = useLocaleRouter();
  const menu = menuOf(role, useSafeTranslations("sidebar")).flatMap(({ items }) => items);
  // Blanks alone count as no search: three spaces trim to an empty string, and the quick links
  // stay.
  const wanted = text.trim();
  const isSearching = wanted !== "";
  const pages = isSearching ? matchingItems(menu, text) : quickLinks;
  // Typing `gold & oil` gives the path `/marketplace?q=gold%20%26%20oil`. Unencoded, the `&` would
  // end the query value after `gold`.
  const market: PageLink = {
    label: `Find "${wanted}" in the marketplace`,
    path: `/marketplace?q=${encodeURIComponent(wanted)}`,
    icon: Store,
  };
  // The marketplace goes last so that Enter prefers a matching page. When none matches, it is the
  // first entry and Enter opens the search there.
  const found = isSearching ? [...pages, market] : pages;
  const [first] = found;

  return (
    <form
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page.
        event.preventDefault();
        // With a blank field `first` is a quick link, yet Enter must not open it, which is why
        // `isSearching` is checked too.
        if (!isSearching || !first) return;
        onLeave();
        push(first.path);
      }}
    >
      <div className="flex h-12 items-center gap-2.5 border-b px-4">
        <Search aria-hidden className="size-4 shrink-0 text-muted-foreground" />
        <input
          type="text"
          value={text}
          onChange={({ target }) => setText(target.value)}
          placeholder="Search signals, providers, pages..."
          aria-label="Search signals, providers, pages"
          autoComplete="off"
          className="h-full min-w-0 flex-1 bg-transparent text-base outline-hidden placeholder:text-muted-foreground sm:text-sm"
        />
        <KeyHint>ESC</KeyHint>
      </div>
      <p
        role="status"
        className={cn("px-4 pt-4 pb-3 text-xs text-muted-foreground", isSearching && pages.length > 0 && "sr-only")}
      >
        {!isSearching && "Start typing to search across Vornacle..."}
        {isSearching && (pages[0] ? `Enter opens ${pages[0].label}` : `No page matches "${wanted}".`)}
      </p>
      <ul className={cn("max-h-[50dvh] overflow-y-auto px-2 pb-2", isSearching ? "pt-2" : "grid grid-cols-2 gap-1")}>
        {found.map((item) => (
          <li key={item.path}>
            <FoundPage {...item} isNext={isSearching && item === first} onLeave={onLeave} />
          </li>
        ))}
      </ul>
    </form>
  );
}

interface FoundPageProps extends PageLink {
  /** Whether pressing Enter in the field opens this page. */
  isNext: boolean;
  onLeave: () => void;
}

const FoundPage = ({ label, path, icon: Icon, isNext, onLeave }: FoundPageProps) => (
  <Link
    to={path}
    onClick={onLeave}
    className={cn(
      "flex min-h-9 items-center pointer-coarse:min-h-10 gap-2.5 rounded-md px-2 text-xs font-medium transition-colors hover:bg-secondary focus-visible:bg-secondary",
      isNext && "bg-secondary",
    )}
  >
    <Icon aria-hidden className="size-4 text-muted-foreground" />
    <span className="min-w-0 flex-1 truncate">{label}</span>
    {isNext && <KeyHint>Enter</KeyHint>}
  </Link>
);
