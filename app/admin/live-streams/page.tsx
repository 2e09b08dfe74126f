import { consoleMeta } from "~/admin/console-meta";
import { LiveStreamsAdminPage } from "~/admin/safety/streams/live-streams-admin-page";

export const meta = () => consoleMeta("Live Streams");

export default LiveStreamsAdminPage;
