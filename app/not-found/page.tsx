/*
 * Tells a visitor that the address leads nowhere, through the notice shared with the page that
 * isn't open yet.
 */
import { Compass } from "lucide-react";
import { pageMeta } from "~/core/page-meta";
import { WayBackNotice } from "~/site/way-back-notice";

export const meta = () => pageMeta({ title: "Page not found", robots: "noindex" });

function NotFoundPage() {
  return (
    <WayBackNotice
      icon={Compass}
      title="This page doesn't exist"
      text="The link may be old, or the address may have a typo in it."
    />
  );
}

export { NotFoundPage as default };
