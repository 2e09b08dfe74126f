import { consoleMeta } from "~/admin/console-meta";
import { ContentAppealsReviewPage } from "~/admin/safety/content-appeals/content-appeals-review-page";

export const meta = () => consoleMeta("Content Appeals");

export default ContentAppealsReviewPage;
