import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Fraud Detection");

export { FraudDetectionPage as default } from "~/admin/safety/fraud/fraud-detection-page";
