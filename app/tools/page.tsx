/*
 * Binds the tools hub and its ready-made metadata to this route.
 */
import { ToolsHub, toolsHubMeta } from "~/tools/hub/tools-hub";

export const meta = toolsHubMeta;
export { ToolsHub as default };
