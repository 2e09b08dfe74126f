/*
 * Reads and writes the signed-in member's own row in the testimonials table. Submitting stores the
 * photo first, because the row needs the result of that step, and then inserts the row.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, rowsOf } from "~/core/backend/rows";
import { extensionOf, storeFile } from "~/core/backend/store-file";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";
import type { TestimonialInput } from "./testimonial-schema";

/**
 * Without a user the query is disabled and asks nothing. The id is part of the key, so members
 * don't share a cache entry.
 */
const myTestimonial = (userId = "") =>
  queryOptions({
    queryKey: ["my-testimonial", userId],
    meta: { shows: ["testimonials"] },
    enabled: userId !== "",
    // Finding no row is a normal outcome with maybeSingle, not an error.
    queryFn: () => oneOrNone(getBackendClient().from("testimonials").select("*").eq("user_id", userId).maybeSingle()),
  });

export const useMyTestimonial = () => useQuery(myTestimonial(useAuth().user?.id));

/**
 * PostgreSQL reports a broken unique constraint with this code.
 */
const isDuplicate = (error: unknown) => (error as { code?: string }).code === "23505";

/** Each member can have one review. The backend refuses a second one, such as from another tab. */
export function useSubmitTestimonial(onDone: () => void) {
  const { user } = useAuth();
  return useSingleMutation({
    mutationKey: ["submit-testimonial"],
    mutationFn: async ({ name, content, rating, photo }: TestimonialInput) => {
      if (!user) throw new Error("Not authenticated");
      // The time in milliseconds gives a later try a path of its own. Without a photo the path
      // goes unused.
      const path = `${user.id}/${Date.now()}.${extensionOf(photo?.name ?? "")}`;
      // Without a photo this stays null and nothing is uploaded.
      const photo_url = photo && (await storeFile("testimonial-photos", path, photo));
      const row = { user_id: user.id, display_name: name, content, rating, photo_url };
      try {
        await rowsOf(getBackendClient().from("testimonials").insert(row));
      } catch (error) {
        // Only a duplicate gets its own message; other errors are passed on unchanged.
        throw isDuplicate(error) ? new Error("You've already submitted a testimonial.") : error;
      }
    },
    onSuccess: onDone,
    meta: {
      changes: ["testimonials"],
      done: "Testimonial submitted! It will appear after approval.",
      failed: "Failed to submit testimonial",
    },
  });
}
