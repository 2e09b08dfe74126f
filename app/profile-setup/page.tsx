import { ProfileSetupPage } from "~/auth/profile/profile-setup-page";
import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Profile setup", robots: "noindex" });

export default ProfileSetupPage;
