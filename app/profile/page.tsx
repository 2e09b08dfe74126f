import { ProfilePage } from "~/auth/profile/profile-page";
import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Profile", robots: "noindex" });

export default ProfilePage;
