/*
 * Route for profile setup, with noindex metadata and a re-exported page component.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Profile setup", robots: "noindex" });

export { ProfileSetupPage as default } from "~/auth/profile/profile-setup-page";
