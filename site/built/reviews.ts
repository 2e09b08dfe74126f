import type { Tables } from "~/core/backend/database.gen";
import reviews from "./reviews.json";

export type Review = Pick<
  Tables<"testimonials">,
  "id" | "display_name" | "content" | "rating" | "photo_url" | "user_type" | "created_at"
>;

/** The approved reviews as of the build, newest first. */
export const builtReviews: Review[] = reviews;
