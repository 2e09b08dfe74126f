/*
 * Lists the categories in the order they are given, with buttons to move, edit and delete each. It
 * stores nothing itself: a press hands the category, or the whole list in its new order, to the
 * parent. A move therefore shows only when the parent passes the categories in again.
 */
import { ChevronDown, ChevronUp, type LucideIcon, Pencil, Trash2 } from "lucide-react";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { useListFocus } from "~/ui/use-list-focus";
import type { AnnouncementCategory } from "./announcement-categories";

interface CategoryOrderListProps {
  /**
   * The place in this array is what the arrows go by, so it has to be in the order that staff
   * should see.
   */
  categories: AnnouncementCategory[];
  onEdit: (category: AnnouncementCategory) => void;
  onDelete: (category: AnnouncementCategory) => void;
  /** Gets all categories in their new order. */
  onReorder: (categories: AnnouncementCategory[]) => void;
}

/** The same list with two neighbours in each other's place. */
const swapped = <Row,>(rows: Row[], at: number, other: number): Row[] =>
  rows.map((row, place) => (place === at ? rows[other] : place === other ? rows[at] : row) ?? row);

/**
 * Moving C up in [A, B, C] swaps places 2 and 1 and reports [A, C, B]. The first category can't go
 * up and the last can't go down, so a swap stays within the list.
 */
export function CategoryOrderList({ categories, onEdit, onDelete, onReorder }: CategoryOrderListProps) {
  // Has to run before the return for an empty list, since hooks can't be skipped. The list has
  // tabIndex -1, so that code can focus it although the Tab key passes it by.
  const list = useListFocus<HTMLUListElement>(categories.length);
  if (categories.length === 0) return <EmptyState title="No categories yet. Create one above." className="py-6" />;
  return (
    <ul ref={list} tabIndex={-1} className="divide-y rounded-md border outline-hidden">
      {categories.map((category, at) => (
        <li key={category.id} className="flex items-center gap-2 py-1.5 pr-2 pl-1 text-xs">
          <div className="flex flex-col pointer-coarse:flex-row">
            <Arrow
              icon={ChevronUp}
              label={`Move ${category.name} up`}
              isOff={at === 0}
              onPress={() => onReorder(swapped(categories, at, at - 1))}
            />
            <Arrow
              icon={ChevronDown}
              label={`Move ${category.name} down`}
              isOff={at === categories.length - 1}
              onPress={() => onReorder(swapped(categories, at, at + 1))}
            />
          </div>
          <span
            aria-hidden
            className="size-3 shrink-0 rounded-full border"
            style={{ backgroundColor: category.color }}
          />
          <p className="min-w-0 flex-1 wrap-anywhere">
            <span className="font-medium text-foreground">{category.name}</span>{" "}
            <span className="text-muted-foreground">({category.slug})</span>
          </p>
          <Button
            variant="ghost"
            size="icon-sm"
            title="Edit"
            aria-label={`Edit ${category.name}`}
            onClick={() => onEdit(category)}
          >
            <Pencil aria-hidden />
          </Button>
          <Button
            variant="ghost"
            size="icon-sm"
            title="Delete"
            aria-label={`Delete ${category.name}`}
            className="text-sell"
            onClick={() => onDelete(category)}
          >
            <Trash2 aria-hidden />
          </Button>
        </li>
      ))}
    </ul>
  );
}

interface ArrowProps {
  icon: LucideIcon;
  /**
   * The only name the button has, as the icon is hidden from screen readers. It contains the
   * category's name, which tells the arrows of different rows apart.
   */
  label: string;
  /**
   * Set for an arrow at the end of the list: it looks faded and does nothing, but can keep the
   * focus.
   */
  isOff: boolean;
  onPress: () => void;
}

/**
 * aria-disabled by itself stops no press. The styles keep the pointer away, and the check in
 * onClick stops Enter and Space, which still reach a button that has the focus.
 */
const Arrow = ({ icon: Icon, label, isOff, onPress }: ArrowProps) => (
  <Button
    variant="ghost"
    aria-label={label}
    // A button that is really disabled would lose the focus when a press has moved its category to the end.
    aria-disabled={isOff}
    className="h-4 w-6 p-0 aria-disabled:pointer-events-none aria-disabled:opacity-30"
    onClick={() => !isOff && onPress()}
  >
    <Icon aria-hidden />
  </Button>
);
