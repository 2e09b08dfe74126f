import { mkdirSync } from "node:fs";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { settingsFrom } from "../backend/server/settings";
import { openBrowser } from "./chromium";
import { sampleSession } from "./sample-session";
import { openWhole } from "./whole-page";

/**
 * `npm run shots -- /dashboard --as provider` takes pictures of a page of the running system: narrow and wide, light
 * and dark.
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { as: { type: "string" }, widths: { type: "string", default: "360,1440" }, full: { type: "boolean" } },
});
const site = process.env.SITE_ORIGIN ?? `http://localhost:${process.env.SITE_PORT ?? 4400}`;
const { port, demoPassword } = settingsFrom(process.env);
const folder = join(import.meta.dirname, "../shots");
mkdirSync(folder, { recursive: true });

const session = values.as
  ? await sampleSession(`http://localhost:${port}`, values.as, demoPassword ?? undefined)
  : null;
const browser = await openBrowser();
for (const address of positionals.length > 0 ? positionals : ["/en/"]) {
  for (const width of values.widths.split(",").map(Number)) {
    for (const theme of ["light", "dark"] as const) {
      const context = await browser.newContext({ viewport: { width, height: 900 }, colorScheme: theme });
      await context.addInitScript(
        ([stored, wanted]) => {
          if (stored) localStorage.setItem("sb-localhost-auth-token", stored);
          localStorage.setItem("vornacle-theme", wanted ?? "dark");
          localStorage.setItem("vn_cookie_consent", "essential_only");
          localStorage.setItem("vornacle-typeface", "here");
        },
        [session, theme] as const,
      );
      const page = await context.newPage();
      await openWhole(page, site + address);
      const name = `${address.replace(/\W+/g, "-").replace(/^-|-$/g, "") || "start"}-${values.as ?? "visitor"}`;
      const file = join(folder, `${name}-${width}-${theme}.png`);
      await page.screenshot({ path: file, fullPage: values.full ?? false });
      console.log(file);
      await context.close();
    }
  }
}
await browser.close();
