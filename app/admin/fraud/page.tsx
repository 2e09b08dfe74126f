import { consoleMeta } from "~/admin/console-meta";
import { FraudDetectionPage } from "~/admin/safety/fraud/fraud-detection-page";

export const meta = () => consoleMeta("Fraud Detection");

export default FraudDetectionPage;
