import { keepPreviousData, type QueryClient, queryOptions } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { nameOf, peopleOf } from "~/admin/people-of";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";

export type Testimonial = Tables<"testimonials"> & { author: string };

/** The newest texts that members wrote about the service. */
export const newestTestimonials = (limit: number) =>
  queryOptions({
    queryKey: ["admin-testimonials", limit],
    meta: { shows: ["testimonials", "profiles"] },
    queryFn: async (): Promise<Testimonial[]> => {
      const rows = await rowsOf(
        getBackendClient()
          .from("testimonials")
          .select("*")
          .order("created_at", { ascending: false })
          .order("id")
          .limit(limit),
      );
      const people = await peopleOf(rows.map(({ user_id }) => user_id));
      return rows.map((row) => ({ ...row, author: nameOf(people.get(row.user_id), "Anonymous") }));
    },
    refetchOnMount: "always",
    // The cards stay while more of them are read.
    placeholderData: keepPreviousData,
  });

/** Each decision changes `updated_at`, which shows whether somebody else has made one since. */
export const setTestimonialApproval = ({ id, updated_at }: Testimonial, isApproved: boolean, client: QueryClient) =>
  decide("testimonials", { id, updated_at }, { is_approved: isApproved, updated_at: rightNow().toISOString() }, client);
