import { pageMeta } from "~/core/page-meta";

/** Built once for all signals, so a shared link previews with the site's own title. */
export const meta = () => pageMeta({});

export { PublicSignalPage as default } from "~/signals/public-page/public-signal-page";
