import { pageMeta } from "~/core/page-meta";
import { MyApplicationPage } from "~/provider/my-application/my-application-page";

export const meta = () =>
  pageMeta({ title: "My Application", description: "Track and manage your Vornacle provider application." });

export default MyApplicationPage;
