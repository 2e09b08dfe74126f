import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Live Chat");

export { LiveSupportConsolePage as default } from "~/admin/safety/support/live-support-console-page";
