import { pageMeta } from "~/core/page-meta";
import { PublicUserProfilePage } from "~/discovery/public-user/public-user-page";

export const meta = () =>
  pageMeta({ title: "User Profile", description: "Who this is on Vornacle, and the signals they publish, if any." });

export default PublicUserProfilePage;
