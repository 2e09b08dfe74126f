/*
 * Stands in for a page that has an address but no content yet, using the same notice as the
 * not-found page.
 */
import { Hammer } from "lucide-react";
import { pageMeta } from "~/core/page-meta";
import { WayBackNotice } from "~/site/way-back-notice";

export const meta = () => pageMeta({ title: "Not open yet", robots: "noindex" });

export default function NotOpenYetPage() {
  return (
    <WayBackNotice
      icon={Hammer}
      title="We're still building this page"
      text="It has its place already, and will open here. Everything else works as usual."
    />
  );
}
