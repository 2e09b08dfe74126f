import { consoleMeta } from "~/admin/console-meta";
import { BlogEnginePage } from "~/admin/growth/blog/blog-engine-page";

export const meta = () => consoleMeta("Blog Engine");

export default BlogEnginePage;
