import { consoleMeta } from "~/admin/console-meta";
import { AbuseDetectionPage } from "~/admin/safety/fraud/abuse-detection-page";

export const meta = () => consoleMeta("Abuse Detection");

export default AbuseDetectionPage;
