import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Live Streams");

export { LiveStreamsAdminPage as default } from "~/admin/safety/streams/live-streams-admin-page";
