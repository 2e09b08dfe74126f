/*
 * Route for a user's public profile, with one general title and description for everybody.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({ title: "User Profile", description: "Who this is on Vornacle, and the signals they publish, if any." });

export { PublicUserProfilePage as default } from "~/discovery/public-user/public-user-page";
