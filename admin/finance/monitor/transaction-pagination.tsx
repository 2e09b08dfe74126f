/*
 * Shows which rows of how many are in view, such as "Showing 26-50 of 60" for the second page of
 * 25, and reports a chosen page or size to its caller, which holds both.
 */
import { FilterSelect } from "~/core/filter-select";
import { grouped } from "~/ui/format/counts";
import type { PageOf } from "~/ui/page-of";
import { Pager } from "~/ui/pager";

/**
 * Value and label are the same text. The select works with strings, hence `String(size)` going in
 * and `Number(chosen)` coming out.
 */
const sizes = ["10", "25", "50", "100"].map((size): [string, string] => [size, size]);

interface TransactionPaginationProps {
  shown: PageOf;
  size: number;
  /** Of all pages. */
  total: number;
  onPage: (page: number) => void;
  onSize: (size: number) => void;
}

export const TransactionPagination = ({ shown, size, total, onPage, onSize }: TransactionPaginationProps) => (
  <Pager
    page={shown.page}
    pages={shown.pages}
    caption={`Showing ${grouped(shown.first)}-${grouped(shown.last)} of ${grouped(total)}`}
    numbers="five"
    onPage={onPage}
  >
    <div className="flex items-center gap-2">
      Per page:
      <FilterSelect
        name="Rows per page"
        value={String(size)}
        options={sizes}
        onChange={(chosen) => onSize(Number(chosen))}
      />
    </div>
  </Pager>
);
