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

/** Title, description and preview of a built page. */
function headOf(site: string, path: string): string {
  const [head] = readFileSync(pageFile(site, path), "utf8").match(/<title>.*?(?=<script|<style)/s) ?? [];
  if (!head) throw new Error(`The page ${path} has no title`);
  return head;
}

/** Pages below a dynamic parent that are no record of it: the fallback script must not take them for one. */
const staticPages = pages
  .map(({ path }) => `/${path}`)
  .filter((path) => !path.includes(":") && DYNAMIC.some(({ parent }) => path.startsWith(parent)));

const memberPages = pagesOf("signed-in").map(builtPath);

/**
 * Every page brings its styles along. The link to them stays, unused, because the page's own script looks for it.
 * A public page is drawn already: whoever opens it waits for nothing but the page, which names its scripts at its end,
 * since they share the line. A member's page shows nothing of worth without them: it names them first, the longest
 * before the others, which come beside it.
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

/** Puts a script near the top of a page's head: it runs while all others are still on their way. */
function addFirstScript(site: string, path: string, script: string): void {
  const file = pageFile(site, path);
  const page = readFileSync(file, "utf8");
  const added = page.replace("</title>", (end) => `${end}<script>${script}</script>`);
  if (added === page) throw new Error(`The page ${path} has no title`);
  writeFileSync(file, added);
}

/**
 * The list of all pages and their scripts comes with each of them. It is a fifth shorter when all name their scripts in
 * the same order, and none of those that every page has.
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
 * Chromium compiles a script with this first line while it is still fetched. Otherwise it compiles each function at its
 * first call, which is when the page should be drawn.
 */
function hintAtFirstCalls(site: string): void {
  const assets = join(site, "assets");
  for (const file of readdirSync(assets).filter((name) => name.endsWith(".js"))) {
    const script = readFileSync(join(assets, file), "utf8");
    writeFileSync(join(assets, file), `//# allFunctionsCalledOnLoad\n${script}`);
  }
}

/** Gives every page its copy below `/en/` and its policy, and the site root its two pages and the service worker. */
async function finishSite(site: string, articles: string[], settings: Record<string, string>): Promise<void> {
  for (const path of [...builtPaths, ...articles]) {
    const file = pageFile(site, path);
    if (!existsSync(file)) throw new Error(`The page ${path} was not built`);
    // An address that the build doesn't know becomes an empty page, with no other sign of it.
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
  // The landing page calls the site's root its address, and search engines look there.
  writeRootPage(site, "entry.html", "index.html", EntryRedirectScript, headOf(site, "/en"));
  writeRootPage(site, "not-found.html", "404.html", NotFoundRedirectScript);
  writeFileSync(join(site, "service-worker.js"), await bundleScript("core/web-push/service-worker.script.ts"));

  const files = readdirSync(site, { recursive: true, encoding: "utf8" }).filter((file) => file.endsWith(".html"));
  for (const file of files.map((name) => join(site, name))) {
    writeFileSync(file, withPolicy(readFileSync(file, "utf8"), settings));
  }
}

/**
 * Called with the folder of what the backend adds, and the one into which the whole site is built, below `client/`. The
 * bundler speaks only when it fails.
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
  console.warn((error as Error).message); // `npm test` fails over it; nobody else should be kept from starting
}
