import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Blog Engine");

export { BlogEnginePage as default } from "~/admin/growth/blog/blog-engine-page";
