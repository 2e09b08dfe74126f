import { consoleMeta } from "~/admin/console-meta";
import { ModerationQueuePage } from "~/admin/safety/moderation/moderation-queue-page";

export const meta = () => consoleMeta("Moderation");

export default ModerationQueuePage;
