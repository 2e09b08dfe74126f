/*
 * Route for the profile, with noindex metadata and a re-exported page component.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Profile", robots: "noindex" });

export { ProfilePage as default } from "~/auth/profile/profile-page";
