import { consoleMeta } from "~/admin/console-meta";
import { ContentProtectionPage } from "~/admin/safety/protection/content-protection-page";

export const meta = () => consoleMeta("Content Protection");

export default ContentProtectionPage;
