import { consoleMeta } from "~/admin/console-meta";
import { KycReviewPage } from "~/admin/safety/kyc/kyc-review-page";

export const meta = () => consoleMeta("KYC Verification");

export default KycReviewPage;
