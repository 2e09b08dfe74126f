import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { countOf, countOnly } from "~/core/backend/rows";
import { governanceKeys } from "../keys";

export const pendingTestimonials = queryOptions({
  queryKey: governanceKeys.pendingTestimonials,
  meta: { shows: ["testimonials"] },
  queryFn: () => countOf(getBackendClient().from("testimonials").select("*", countOnly).eq("is_approved", false)),
});
