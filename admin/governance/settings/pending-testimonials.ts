/*
 * Counts the testimonials that aren't approved, as query options for `useQuery`.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { countOf, countOnly } from "~/core/backend/rows";

export const pendingTestimonials = queryOptions({
  queryKey: ["pending-testimonials-count"],
  meta: { shows: ["testimonials"] },
  // Rows with null in `is_approved` are left out, since null equals nothing in SQL.
  queryFn: () => countOf(getBackendClient().from("testimonials").select("*", countOnly).eq("is_approved", false)),
});
