import type { User } from "@supabase/supabase-js";
import { dateText } from "~/ui/format/dates";
import type { Profile } from "./own-profile";

/** What the edit form holds. */
export interface EditedTexts {
  full_name: string;
  bio: string;
  website_url: string;
}

type Stored = Partial<Pick<Profile, keyof EditedTexts>> | null | undefined;

/** The form as the stored profile fills it; without one the sign-up's name is all there is. */
export const storedTexts = (profile: Stored, user: Pick<User, "user_metadata">): EditedTexts => ({
  full_name: profile?.full_name ?? user.user_metadata.full_name ?? "",
  bio: profile?.bio ?? "",
  website_url: profile?.website_url ?? "",
});

export const joinDate = (created: string | undefined): string => (created ? dateText(created, "MMMM yyyy") : "Unknown");
