/*
 * Checks the page arithmetic at its edges: no rows, a last page with one row, a page behind the
 * end.
 */
import { expect, it } from "vitest";
import { pageOf, pagesAround } from "./page-of";

// The page size is 10 throughout. Without rows, `slice(1 - 1, 0)` is empty.
it.each([
  { page: 1, total: 0, is: { page: 1, pages: 1, first: 1, last: 0 } },
  { page: 1, total: 10, is: { page: 1, pages: 1, first: 1, last: 10 } },
  { page: 2, total: 11, is: { page: 2, pages: 2, first: 11, last: 11 } },
  // The only row of page 3 has been deleted.
  { page: 3, total: 20, is: { page: 2, pages: 2, first: 11, last: 20 } },
])("page $page of $total rows", ({ page, total, is }) => expect(pageOf(page, 10, total)).toEqual(is));

// Page 10 of 10 would start at 8, but `pages - 4` holds it at 6.
it.each([
  [1, 3, [1, 2, 3]],
  [3, 10, [1, 2, 3, 4, 5]],
  [4, 10, [2, 3, 4, 5, 6]],
  [7, 10, [5, 6, 7, 8, 9]],
  [8, 10, [6, 7, 8, 9, 10]],
  [10, 10, [6, 7, 8, 9, 10]],
])("around page %i of %i stand %j", (page, pages, around) => expect(pagesAround(page, pages)).toEqual(around));
