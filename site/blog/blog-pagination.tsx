/*
 * Shows the current page between two buttons that ask the parent for the one before or after. It
 * keeps no page of its own, so nothing moves until the parent passes a new one.
 */
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";

interface BlogPaginationProps {
  page: number;
  /**
   * May be 0, when nothing was found or the total isn't known yet.
   */
  pages: number;
  onPage: (page: number) => void;
}

export function BlogPagination({ page, pages, onPage }: BlogPaginationProps) {
  const t = useSafeTranslations("blog");
  // With 0 or 1 pages there is nowhere to go, so the whole pager is left out.
  if (pages <= 1) return null;
  return (
    <nav
      aria-label={t("pagination.label", { defaultValue: "Blog pagination" })}
      className="flex items-center justify-center gap-4"
    >
      <Button variant="outline" size="lg" disabled={page <= 1} onClick={() => onPage(Math.max(1, page - 1))}>
        {t("pagination.previous", { defaultValue: "Previous" })}
      </Button>
      <span aria-live="polite" className="text-sm text-muted-foreground">
        {t("pagination.pageOf", { defaultValue: "Page {page} of {totalPages}", page, totalPages: pages })}
      </span>
      <Button variant="outline" size="lg" disabled={page >= pages} onClick={() => onPage(page + 1)}>
        {t("pagination.next", { defaultValue: "Next" })}
      </Button>
    </nav>
  );
}
