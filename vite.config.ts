import compile from "@eloqnt/icu-minify/compile";
import { reactRouter } from "@react-router/dev/vite";
import tailwindcss from "@tailwindcss/vite";
import { defineConfig, type Plugin } from "vite";
import { builtContent } from "./scripts/site/built-content.ts";
import { bundleScript } from "./scripts/site/bundle-script.ts";
import { chunkGroups } from "./scripts/site/chunk-groups.ts";
import { packageParts } from "./scripts/site/package-parts.ts";

/** Compiles every text of the message catalogue at build time, so that no page has to load the parser. */
const compiledMessages: Plugin = {
  name: "compiled-messages",
  enforce: "pre",
  transform(code, id) {
    if (!/\/messages\/\w+\.json$/.test(id)) return;
    return JSON.stringify(JSON.parse(code, (_key, value) => (typeof value === "string" ? compile(value) : value)));
  },
};

/** Serves the service worker during development, built anew for every request. The built site has it as a file. */
const serviceWorker: Plugin = {
  name: "service-worker",
  apply: "serve",
  configureServer: ({ middlewares }) => {
    middlewares.use("/service-worker.js", (_request, reply, next) => {
      reply.setHeader("content-type", "text/javascript");
      bundleScript("core/web-push/service-worker.script.ts").then((script) => reply.end(script), next);
    });
  },
};

export default defineConfig({
  environments: {
    client: {
      build: {
        rolldownOptions: {
          output: { codeSplitting: { groups: chunkGroups } },
        },
      },
    },
  },
  plugins: [packageParts(), compiledMessages, builtContent, serviceWorker, tailwindcss(), reactRouter()],
  resolve: {
    alias: { "~": import.meta.dirname, "use-intl/format-message": "use-intl/format-message/format-only" },
  },
  ssr: { noExternal: ["use-intl"] },
  optimizeDeps: { entries: ["app/**/*.{ts,tsx}", "!app/**/*.test.*"] },
});
