import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Content Appeals");

export { ContentAppealsReviewPage as default } from "~/admin/safety/content-appeals/content-appeals-review-page";
