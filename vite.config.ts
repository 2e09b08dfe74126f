import compile from "@eloqnt/icu-minify/compile";
import { reactRouter } from "@react-router/dev/vite";
import tailwindcss from "@tailwindcss/vite";
import { defineConfig, type Plugin } from "vite";

/** Compiles every text of the message catalogue, so that no page has to load the parser. */
const compiledMessages: Plugin = {
  name: "compiled-messages",
  enforce: "pre",
  transform(code, id) {
    if (!/\/messages\/\w+\.json$/.test(id)) return;
    return JSON.stringify(JSON.parse(code, (_key, value) => (typeof value === "string" ? compile(value) : value)));
  },
};

export default defineConfig({
  plugins: [compiledMessages, tailwindcss(), reactRouter()],
  resolve: {
    alias: { "~": import.meta.dirname, "use-intl/format-message": "use-intl/format-message/format-only" },
  },
  ssr: { noExternal: ["use-intl"] },
  optimizeDeps: { entries: ["app/**/*.{ts,tsx}", "!app/**/*.test.*"] },
});
