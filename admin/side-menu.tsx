import type { LucideIcon } from "lucide-react";
import { cn } from "~/ui/cn";

interface SideMenuProps<Id extends string> {
  /** The menu's name, for screen readers. */
  name: string;
  entries: readonly { id: Id; label: string; icon?: LucideIcon }[];
  active: Id;
  onOpen: (id: Id) => void;
  /** The width from which the menu stands beside the page; pages with wide tables have room for it later. */
  from?: "lg" | "xl";
}

const besideFrom = {
  lg: {
    menu: "lg:sticky lg:top-32 lg:w-44 lg:shrink-0 lg:self-start",
    list: "lg:flex-col",
    entry: "max-lg:h-10",
  },
  xl: {
    menu: "xl:sticky xl:top-32 xl:w-44 xl:shrink-0 xl:self-start",
    list: "xl:flex-col",
    entry: "max-xl:h-10",
  },
};

/** The parts of a page: beside them where there is room, else in a row above. */
export const SideMenu = <Id extends string>({ name, entries, active, onOpen, from = "lg" }: SideMenuProps<Id>) => (
  <nav aria-label={name} className={cn("min-w-0", besideFrom[from].menu)}>
    <ul className={cn("flex gap-1 overflow-x-auto", besideFrom[from].list)}>
      {entries.map(({ id, label, icon: Icon }) => (
        <li key={id} className="shrink-0">
          <button
            type="button"
            aria-pressed={id === active}
            onClick={() => onOpen(id)}
            className={cn(
              "flex h-8 w-full items-center gap-2 rounded-sm px-3 text-left text-xs font-medium whitespace-nowrap outline-hidden transition-colors focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-inset",
              besideFrom[from].entry,
              id === active ? "brand-tint" : "text-muted-foreground hover:bg-muted hover:text-foreground",
            )}
          >
            {Icon && <Icon aria-hidden className="size-4 shrink-0" />}
            {label}
          </button>
        </li>
      ))}
    </ul>
  </nav>
);
