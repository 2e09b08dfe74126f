/*
 * Shows the choice between following and providing, with a heading and a summary around it that
 * only screen readers get. The metadata and the structured data are put together once, when the
 * module loads.
 */
import { GetStartedClient } from "~/auth/get-started/get-started-client";
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData } from "~/core/structured-data";

/**
 * Used twice, as the page's description and inside the WebPage entry, so the two can't drift
 * apart.
 */
const description =
  "Choose how you want to use Vornacle — follow verified signal providers or apply to share your own signals. Free to start, no credit card required.";
const address = `${siteOrigin}/get-started`;

/**
 * The address is both the entry's identifier and its url; the breadcrumb is given as a label and
 * path pair.
 */
const data = [
  { "@type": "WebPage", "@id": address, url: address, name: "Get Started with Vornacle", description },
  breadcrumbData(["Get Started", "/get-started"]),
];

export const meta = () =>
  pageMeta({ title: "Get Started — Choose Your Path", description, path: "/get-started/", data });

function GetStartedPage() {
  return (
    <main className="flex min-h-dvh flex-col items-center justify-center gap-3 p-4">
      <h1 className="sr-only">Get Started with Vornacle</h1>
      <GetStartedClient />
      <p className="sr-only">
        Vornacle has two user paths. Followers browse performance-verified signal providers, receive real-time trading
        signals, and track their own performance. Signal providers share their trading ideas and are ranked by verified
        results; new providers keep 100% of revenue for their first 90 days and earn placement through performance, not
        paid promotion. Both paths share one free account and you can switch roles later from settings. No credit card
        is required to start.
      </p>
    </main>
  );
}

export { GetStartedPage as default };
