import { pageMeta } from "~/core/page-meta";
import { PublicSignalPage } from "~/signals/public-page/public-signal-page";

/** Built once for all signals, so a shared link previews with the site's own title. */
export const meta = () => pageMeta({});

export default PublicSignalPage;
