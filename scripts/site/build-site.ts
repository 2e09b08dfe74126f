import { spawnSync } from "node:child_process";
import { cpSync, existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { join, resolve } from "node:path";
import { builtPath, builtPaths, pages, pagesOf } from "../../app/pages";
import { DYNAMIC } from "../../core/site-root/not-found-redirect";
import { checkWeight } from "../page-weight";
import { blogFeed } from "./blog-feed";
import { bundleScript } from "./bundle-script";
import { compressAssets } from "./compress-assets";
import { earlyReads } from "./early-reads";
import { withPolicy } from "./page-policy";
import { pageSettings } from "./page-settings";
import { articlePath, articlesIn } from "./site-content";

const root = join(import.meta.dirname, "../..");

const pageFile = (site: string, path: string) => join(site, path, "index.html");

function writeRootPage(site: string, template: string, file: string, script: string, head = ""): void {
  const page = readFileSync(join(root, "core/site-root", template), "utf8");
  writeFileSync(
    join(site, file),
    page
      .replace("<!-- head of the landing page -->", () => head)
      .replace("/* script */", () => script.replaceAll("</script", "<\\/script")),
  );
}

/** The part of a built page's head with its title, description and preview. */
function headOf(site: string, path: string): string {
  const [head] = readFileSync(pageFile(site, path), "utf8").match(/<title>.*?(?=<script|<style)/s) ?? [];
  if (!head) throw new Error(`The page ${path} has no title`);
  return head;
}

/**
 * Pages that lie beside records, below the same address. The script of the fallback page must not take them for
 * records.
 */
const staticPages = pages
  .map(({ path }) => `/${path}`)
  .filter((path) => !path.includes(":") && DYNAMIC.some(({ parent }) => path.startsWith(parent)));

const memberPages = pagesOf("signed-in").map(builtPath);

/**
 * Writes the styles into every page. The link to them stays, but disabled, because the page's own script looks for it.
 * A public page is complete without scripts, so it names them only at its end, where they don't compete with it for the
 * line. A member's page is worth nothing without its scripts, so it names them first, the longest one before the
 * others.
 */
function bringStyles(site: string, path: string): void {
  const file = pageFile(site, path);
  const page = readFileSync(file, "utf8");
  const [link = "", address = ""] = page.match(/<link rel="stylesheet" href="([^"]+)"\/>/) ?? [];
  if (!link) throw new Error(`The page ${path} has no styles`);
  const styles = `<style>${readFileSync(join(site, address), "utf8")}</style>`;
  const scripts = page.match(/<link rel="modulepreload"[^>]*>/g) ?? [];
  const rest = scripts.reduce((text, script) => text.replace(script, ""), page);
  const length = (script: string) => statSync(join(site, script.match(/href="([^"]+)"/)?.[1] ?? "")).size;
  const first = memberPages.includes(path) ? scripts.sort((one, other) => length(other) - length(one)).join("") : "";
  const drawn = rest.replace(link, () => first + styles + link.replace("/>", " disabled/>"));
  const end = drawn.lastIndexOf("</body>");
  writeFileSync(file, drawn.slice(0, end) + (first ? "" : scripts.join("")) + drawn.slice(end));
}

/** Puts a script near the top of a page's head, where it runs while all others are still being fetched. */
function addFirstScript(site: string, path: string, script: string): void {
  const file = pageFile(site, path);
  const page = readFileSync(file, "utf8");
  const added = page.replace("</title>", (end) => `${end}<script>${script}</script>`);
  if (added === page) throw new Error(`The page ${path} has no title`);
  writeFileSync(file, added);
}

/**
 * Shortens the list of all pages with their scripts, which every page fetches. It gets a fifth smaller when all scripts
 * are named in the same order, and those that every page has are left out.
 */
function shortenPageList(site: string): void {
  const name = readdirSync(join(site, "assets")).find((file) => file.startsWith("manifest-"));
  if (!name) throw new Error("The list of pages was not found");
  const file = join(site, "assets", name);
  const text = readFileSync(file, "utf8");
  const [list = ""] = text.match(/\{.*\}/s) ?? [];
  const pages: { routes: Record<string, { imports: string[] }> } = JSON.parse(list);
  const { root, ...others } = pages.routes;
  for (const page of Object.values(others)) {
    page.imports = page.imports.filter((script) => !root?.imports.includes(script)).sort();
  }
  const shorter = JSON.stringify(pages);
  writeFileSync(
    file,
    text.replace(list, () => shorter),
  );
}

/**
 * Adds a line that lets Chromium compile a whole script while it is being fetched. Otherwise it compiles each function
 * at its first call, when the page should already be drawn.
 */
function hintAtFirstCalls(site: string): void {
  const assets = join(site, "assets");
  for (const file of readdirSync(assets).filter((name) => name.endsWith(".js"))) {
    const script = readFileSync(join(assets, file), "utf8");
    writeFileSync(join(assets, file), `//# allFunctionsCalledOnLoad\n${script}`);
  }
}

/**
 * Completes the built site: every page gets its first scripts, its policy and a copy below `/en/`, and the site's root
 * gets its two pages and the service worker.
 */
async function finishSite(site: string, articles: string[], settings: Record<string, string>): Promise<void> {
  for (const path of [...builtPaths, ...articles]) {
    const file = pageFile(site, path);
    if (!existsSync(file)) throw new Error(`The page ${path} was not built`);
    // React Router builds an empty page for an address that it doesn't know, and reports no error.
    if (!readFileSync(file, "utf8").includes('"isSpaMode":false')) throw new Error(`The page ${path} was built empty`);
  }
  for (const path of [...builtPaths, ...articles]) bringStyles(site, path);
  const readsOf = await earlyReads();
  for (const path of memberPages) addFirstScript(site, path, await readsOf(path));
  addFirstScript(site, "/auth", await bundleScript("auth/sign-in/auth-page.script.ts"));
  addFirstScript(site, "/tools/market-hours", await bundleScript("tools/market-hours/market-hours.script.ts"));
  const folders = readdirSync(site, { withFileTypes: true }).filter((entry) => entry.isDirectory());
  const pageFolders = folders.filter(({ name }) => builtPaths.some((path) => path.split("/")[1] === name));
  for (const { name } of pageFolders) cpSync(join(site, name), join(site, "en", name), { recursive: true });
  cpSync(join(site, "index.html"), join(site, "en/index.html"));
  rmSync(join(site, "__spa-fallback.html"), { force: true });

  const EntryRedirectScript = await bundleScript("core/site-root/entry-redirect.script.ts");
  const NotFoundRedirectScript = await bundleScript("core/site-root/not-found-redirect.script.ts", {
    STATIC_PAGES: JSON.stringify(staticPages),
  });
  // The landing page names the site's root as its address, so search engines look there for its texts.
  writeRootPage(site, "entry.html", "index.html", EntryRedirectScript, headOf(site, "/en"));
  writeRootPage(site, "not-found.html", "404.html", NotFoundRedirectScript);
  writeFileSync(join(site, "service-worker.js"), await bundleScript("core/web-push/service-worker.script.ts"));

  const files = readdirSync(site, { recursive: true, encoding: "utf8" }).filter((file) => file.endsWith(".html"));
  for (const file of files.map((name) => join(site, name))) {
    writeFileSync(file, withPolicy(readFileSync(file, "utf8"), settings));
  }
}

/**
 * The arguments are the folder with the backend's content, and the one for the whole site, which gets its pages below
 * `client/`. The bundler's output is shown only when it fails.
 */
const [folder = "build", content = ""] = process.argv.slice(2).reverse();
const settings = pageSettings(process.env);
console.log("Building the site (some ten seconds) …");
const bundler = spawnSync(process.execPath, [join(root, "node_modules/@react-router/dev/bin.js"), "build"], {
  cwd: root,
  encoding: "utf8",
  env: { ...process.env, ...settings, BUILD_DIR: folder, SITE_CONTENT: content },
});
if (bundler.status !== 0) throw new Error(`The site can't be built:\n${bundler.stdout}\n${bundler.stderr}`);
const site = resolve(root, folder, "client");
const articles = articlesIn(content);
writeFileSync(join(site, "blog/feed.xml"), blogFeed(articles));
await finishSite(site, articles.map(articlePath), settings);
shortenPageList(site);
hintAtFirstCalls(site);
await compressAssets(site);
try {
  checkWeight(site);
} catch (error) {
  console.warn((error as Error).message); // `npm test` fails because of this, but the site can still be started
}
