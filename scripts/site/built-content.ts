import { existsSync, readFileSync } from "node:fs";
import { basename, join } from "node:path";
import type { Plugin } from "vite";

/** Replaces the empty files in `site/built/` by the content that was read from the backend. */
export const builtContent: Plugin = {
  name: "built-content",
  enforce: "pre",
  transform(_code, id) {
    if (!process.env.SITE_CONTENT || !/\/site\/built\/\w+\.json$/.test(id)) return;
    const file = join(process.env.SITE_CONTENT, basename(id));
    return existsSync(file) ? readFileSync(file, "utf8") : undefined;
  },
};
