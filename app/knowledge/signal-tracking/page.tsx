/*
 * Passes the signalTracking article to the shared page and builds the metadata from it as well.
 */
import { ArticlePage, articleMeta } from "~/site/knowledge/article-page";
import { signalTracking } from "~/site/knowledge/signal-tracking";

export const meta = () => articleMeta(signalTracking);

function SignalTrackingPage() {
  return <ArticlePage article={signalTracking} />;
}

export { SignalTrackingPage as default };
