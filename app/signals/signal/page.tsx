import { pageMeta } from "~/core/page-meta";
import { SignalDetailPage } from "~/signals/page/signal-detail-page";
import { SignalOutline } from "~/signals/page/signal-outline";

export const meta = () =>
  pageMeta({
    title: "Signal Details",
    description: "Full signal details, analysis, and execution data.",
    robots: "noindex, nofollow",
  });

export const handle = { outline: SignalOutline };

export default SignalDetailPage;
