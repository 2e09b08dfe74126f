import { consoleMeta } from "~/admin/console-meta";
import { LiveSupportConsolePage } from "~/admin/safety/support/live-support-console-page";

export const meta = () => consoleMeta("Live Chat");

export default LiveSupportConsolePage;
