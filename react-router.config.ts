import type { Config } from "@react-router/dev/config";
import { builtPaths } from "./app/pages";
import { articlePath, articlesIn } from "./scripts/site/site-content";

export default {
  ssr: false,
  // A path that is missing here, or ends with a slash, would become an empty page without any error.
  prerender: [...builtPaths, ...articlesIn().map(articlePath)],
  buildDirectory: process.env.BUILD_DIR ?? "build",
  future: {
    v8_middleware: true,
    v8_splitRouteModules: true,
    v8_viteEnvironmentApi: true,
    v8_passThroughRequests: true,
    v8_trailingSlashAwareDataRequests: true,
  },
} satisfies Config;
