import { useState } from "react";
import { cn } from "~/ui/cn";

const sections = [
  ["general", "General"],
  ["currency", "Currency"],
  ["timezone", "Timezone"],
  ["pricing-promos", "Pricing Promos"],
  ["notifications", "Notifications"],
  ["user-management", "User Management"],
  ["integrations", "Integrations"],
  ["change-history", "Change History"],
] as const;

/** Leads to the cards of the page: beside them where there is room, else in a row above. */
export function SectionList() {
  const [active, setActive] = useState<string>("general");
  const open = (id: string) => {
    setActive(id);
    document.getElementById(id)?.scrollIntoView({ behavior: "smooth", block: "start" });
  };
  return (
    <nav aria-label="Settings sections" className="min-w-0 lg:sticky lg:top-32 lg:w-44 lg:shrink-0 lg:self-start">
      <ul className="flex gap-1 overflow-x-auto lg:flex-col">
        {sections.map(([id, label]) => (
          <li key={id} className="shrink-0">
            <button
              type="button"
              aria-current={id === active ? "true" : undefined}
              onClick={() => open(id)}
              className={cn(
                "h-8 w-full rounded-sm px-3 text-left text-xs font-medium whitespace-nowrap text-muted-foreground outline-hidden transition-colors hover:bg-muted hover:text-foreground focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-inset max-lg:h-10",
                id === active && "bg-secondary text-foreground",
              )}
            >
              {label}
            </button>
          </li>
        ))}
      </ul>
    </nav>
  );
}
