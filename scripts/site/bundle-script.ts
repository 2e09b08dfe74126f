import { join } from "node:path";
import { build } from "vite";

const root = join(import.meta.dirname, "../..");

/** Bundles a small script that is used by itself: in a page, or as the service worker. */
export async function bundleScript(entry: string, define: Record<string, string> = {}): Promise<string> {
  const result = await build({
    configFile: false,
    logLevel: "warn",
    define,
    resolve: { alias: { "~": root } },
    build: {
      write: false,
      copyPublicDir: false,
      rolldownOptions: { input: join(root, entry), output: { format: "iife" } },
    },
  });
  const [bundle] = [result].flat();
  if (!bundle || !("output" in bundle)) throw new Error(`${entry} gave no script`);
  return bundle.output[0].code.trim();
}
