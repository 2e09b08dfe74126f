import { BookOpen, Search, Settings, Signal, Store } from "lucide-react";
import { Dialog } from "radix-ui";
import { Link } from "react-router";
import type { Address } from "~/core/locale/addresses";
import { cn } from "~/ui/cn";
import { modalBackdrop } from "~/ui/modal-style";
import { useReturnFocus } from "~/ui/use-return-focus";
import { KeyHint } from "./key-hint";

const quickLinks: { label: string; path: Address; icon: typeof Store }[] = [
  { label: "Marketplace", path: "/marketplace", icon: Store },
  { label: "Signals", path: "/signals-explorer", icon: Signal },
  { label: "Journal", path: "/journal", icon: BookOpen },
  { label: "Settings", path: "/settings", icon: Settings },
];

interface SearchPaletteProps {
  open: boolean;
  onClose: () => void;
}

export function SearchPalette({ open, onClose }: SearchPaletteProps) {
  const focus = useReturnFocus({});
  return (
    <Dialog.Root open={open} onOpenChange={(next) => !next && onClose()}>
      <Dialog.Portal>
        <Dialog.Overlay className={cn(modalBackdrop, "bg-black/60")} />
        <Dialog.Content
          aria-describedby={undefined}
          {...focus}
          className="surface-motion fixed inset-x-3 top-[max(12dvh,env(safe-area-inset-top))] z-50 mx-auto max-w-lg overflow-hidden rounded-lg border bg-popover text-popover-foreground shadow-2xl shadow-black/50 outline-hidden"
        >
          <Dialog.Title className="sr-only">Search</Dialog.Title>
          <div className="flex h-12 items-center gap-2.5 border-b px-4">
            <Search aria-hidden className="size-4 shrink-0 text-muted-foreground" />
            <input
              type="text"
              placeholder="Search signals, providers, pages..."
              aria-label="Search signals, providers, pages"
              autoComplete="off"
              className="h-full min-w-0 flex-1 bg-transparent text-sm outline-hidden placeholder:text-muted-foreground"
            />
            <KeyHint>ESC</KeyHint>
          </div>
          <p className="px-4 pt-4 pb-3 text-xs text-muted-foreground">Start typing to search across Vornacle...</p>
          <ul className="grid grid-cols-2 gap-1 px-2 pb-2">
            {quickLinks.map(({ label, path, icon: Icon }) => (
              <li key={path}>
                <Link
                  to={path}
                  onClick={onClose}
                  className="flex h-9 items-center gap-2.5 rounded-md px-2 text-xs font-medium transition-colors hover:bg-secondary focus-visible:bg-secondary"
                >
                  <Icon aria-hidden className="size-4 text-muted-foreground" />
                  {label}
                </Link>
              </li>
            ))}
          </ul>
        </Dialog.Content>
      </Dialog.Portal>
    </Dialog.Root>
  );
}
