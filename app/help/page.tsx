/*
 * Puts the help center inside the live chat widget and marks the page as not for search engines.
 */
import { HelpCenterPage } from "~/account/help/help-center-page";
import { LiveChatWidget } from "~/account/support/live-chat-widget";
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Help Center",
    description: "Vornacle Help Center — quick start, FAQs, knowledge base, keyboard shortcuts, and contact support.",
    robots: "noindex, nofollow",
  });

/**
 * The widget is the parent, so the help center is handed to it as children.
 */
function HelpPage() {
  return (
    <LiveChatWidget>
      <HelpCenterPage />
    </LiveChatWidget>
  );
}

export { HelpPage as default };
