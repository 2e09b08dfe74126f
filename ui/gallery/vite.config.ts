import { join } from "node:path";
import tailwindcss from "@tailwindcss/vite";
import { defineConfig } from "vite";

// npx vite ui/gallery: a page for whoever works on the kit, no part of the built site.
export default defineConfig({
  root: import.meta.dirname,
  publicDir: "../../public",
  cacheDir: "../../node_modules/.vite-gallery",
  resolve: { alias: { "~": join(import.meta.dirname, "../..") } },
  plugins: [tailwindcss()],
  server: { host: "127.0.0.1", port: 4510 },
});
