import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Abuse Detection");

export { AbuseDetectionPage as default } from "~/admin/safety/fraud/abuse-detection-page";
