import { Badge } from "~/ui/badge";
import { useAnnouncementCategories } from "./announcement-categories";

interface CategoryBadgeProps {
  slug: string;
  /** Shown when there is no category. */
  otherwise?: string;
}

/** Has the colour that staff chose, mixed with that of the text, so that any colour can be read in both themes. */
export function CategoryBadge({ slug, otherwise }: CategoryBadgeProps) {
  const category = useAnnouncementCategories().find((known) => known.slug === slug);
  if (!category) return <Badge variant="muted">{slug || otherwise}</Badge>;
  const { name, color } = category;
  return (
    <Badge
      style={{ color: `color-mix(in oklab, ${color} 45%, hsl(var(--foreground)))`, backgroundColor: `${color}20` }}
    >
      {name}
    </Badge>
  );
}
