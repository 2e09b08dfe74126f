import { Badge } from "~/ui/badge";
import { useAnnouncementCategories } from "./announcement-categories";

interface CategoryBadgeProps {
  slug: string;
  /** Stands there when there is none. */
  otherwise?: string;
}

/** In the colour that staff chose, drawn towards that of the text: any colour can be read then, by day and by night. */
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
