/*
 * Draws a button for each topic, one for all of them, and a search that unfolds from an icon. The
 * topic and the text belong to the parent and are changed through the callbacks. Only whether the
 * search was opened is kept here.
 */
import { Search, X } from "lucide-react";
import { useState } from "react";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { SearchField } from "~/ui/search-field";
import { pillars } from "./pillars";

interface BlogFiltersProps {
  /**
   * Null stands for all topics and presses the "All" button.
   */
  pillar: string | null;
  search: string;
  onPillar: (pillar: string | null) => void;
  onSearch: (text: string) => void;
}

const pill = "h-8 rounded-full border px-3.5 max-sm:h-9";

export function BlogFilters({ pillar, search, onPillar, onSearch }: BlogFiltersProps) {
  const t = useSafeTranslations("blog");
  const [isOpened, setOpened] = useState(false);
  // Text from the parent keeps the field open even if nobody pressed the icon, so a search in
  // force can't be hidden.
  const isSearching = isOpened || search !== "";
  // Names the search field and its icon button. Inside the loop over the topics, label is the
  // topic's own instead.
  const label = t("search.label", { defaultValue: "Search blog posts" });
  // Pressing the topic that is already chosen sends null, which leads back to all posts.
  return (
    <section
      aria-label={t("filters.sectionLabel", { defaultValue: "Filter blog posts" })}
      className="flex flex-wrap items-center gap-2"
    >
      <Button
        variant={pillar ? "outline" : "default"}
        aria-pressed={!pillar}
        className={cn(pill, !pillar && "border-primary")}
        onClick={() => onPillar(null)}
      >
        {t("filters.all", { defaultValue: "All" })}
      </Button>
      {pillars.map(({ value, label, look }) => (
        <Button
          key={value}
          variant="outline"
          aria-pressed={pillar === value}
          className={cn(pill, pillar === value ? look : "text-muted-foreground")}
          onClick={() => onPillar(pillar === value ? null : value)}
        >
          {t(`pillars.${value}`, { defaultValue: label })}
        </Button>
      ))}
      {isSearching ? (
        <div className="flex items-center gap-1 max-sm:w-full sm:ml-auto">
          <SearchField
            name={label}
            value={search}
            onChange={onSearch}
            placeholder={t("search.placeholder", { defaultValue: "Search posts..." })}
            autoFocus
            className="flex-1 sm:w-56"
          />
          <Button
            variant="ghost"
            size="icon"
            aria-label={t("search.close", { defaultValue: "Close search" })}
            onClick={() => {
              // Both steps are needed: the field stays open as long as either isOpened is true or
              // some text is left.
              setOpened(false);
              onSearch("");
            }}
          >
            <X aria-hidden />
          </Button>
        </div>
      ) : (
        <Button variant="outline" size="icon" aria-label={label} className="sm:ml-auto" onClick={() => setOpened(true)}>
          <Search aria-hidden />
        </Button>
      )}
    </section>
  );
}
