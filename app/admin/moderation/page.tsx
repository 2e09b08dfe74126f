import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Moderation");

export { ModerationQueuePage as default } from "~/admin/safety/moderation/moderation-queue-page";
