import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("KYC Verification");

export { KycReviewPage as default } from "~/admin/safety/kyc/kyc-review-page";
