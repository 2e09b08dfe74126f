import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Content Protection");

export { ContentProtectionPage as default } from "~/admin/safety/protection/content-protection-page";
