import { spawnSync } from "node:child_process";
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { openBrowser } from "./chromium";

/**
 * `node scripts/run.mjs pictures` draws the pictures that the site offers as files, and packs the brand kit. The
 * results are committed. The site has to be running, since the preview picture shows the example of the landing page.
 */
const root = join(import.meta.dirname, "..");
const publicFile = (name: string) => join(root, "public", name);
const site = process.env.SITE_ORIGIN ?? `http://localhost:${process.env.SITE_PORT ?? 4400}`;

const inter = readFileSync(
  join(root, "node_modules/@fontsource-variable/inter/files/inter-latin-wght-normal.woff2"),
  "base64",
);
const dataOf = (file: string) => `data:image/png;base64,${readFileSync(file, "base64")}`;

const styles = `
  @font-face { font-family: Inter; font-weight: 100 900; src: url(data:font/woff2;base64,${inter}) }
  body { margin: 0; font-family: Inter; letter-spacing: -0.025em; color: #eaecef }
  b { color: #f5b800; font-weight: inherit }
  #wordmark { display: inline-block; padding: 24px 32px; font-size: 160px; line-height: 1; font-weight: 700 }
  #preview { position: relative; width: 1200px; height: 630px; overflow: hidden; background: #0b0c0e }
  #preview > div { position: absolute; left: 64px; top: 0; bottom: 0; width: 500px; display: flex; flex-direction: column; justify-content: center }
  #preview h1 { margin: 40px 0 24px; font-size: 62px; line-height: 1.08; font-weight: 700 }
  #preview p { margin: 0; font-size: 24px; line-height: 1.4; letter-spacing: 0; color: #a0a7b3 }
  #preview .name { display: flex; align-items: center; gap: 16px; font-size: 36px; font-weight: 700 }
  #preview .example { position: absolute; right: 52px; top: 50%; width: 510px; transform: translateY(-50%) }`;

const browser = await openBrowser();

async function exampleSignal(): Promise<string> {
  const page = await browser.newPage({
    viewport: { width: 1440, height: 900 },
    colorScheme: "dark",
    deviceScaleFactor: 2,
  });
  await page.goto(`${site}/en/`);
  const picture = await page.locator("[data-example-signal]").screenshot({ animations: "disabled" });
  await page.close();
  return `data:image/png;base64,${picture.toString("base64")}`;
}

const page = await browser.newPage({ viewport: { width: 1200, height: 1000 } });
await page.setContent(`<style>${styles}</style>
  <span id="wordmark">Vor<b>nacle</b></span>
  <div id="preview">
    <div>
      <span class="name"><img src="${dataOf(publicFile("vornacle-mark.png"))}" width="56" height="56">
        <span>Vor<b>nacle</b></span></span>
      <h1>See every trade. <b>Before you follow it.</b></h1>
      <p>Verified signal providers.<br>Every win and every loss in the open.</p>
    </div>
    <img class="example" src="${await exampleSignal()}">
  </div>`);
await page.evaluate(() => document.fonts.ready);
mkdirSync(publicFile("brand"), { recursive: true });
await page.locator("#wordmark").screenshot({ path: publicFile("brand/vornacle-wordmark.png"), omitBackground: true });
await page.locator("#preview").screenshot({ path: publicFile("og-image.png") });
await browser.close();

const readme = `Vornacle brand kit

vornacle-mark.png      the mark, transparent background
vornacle-wordmark.png  the name for dark backgrounds, transparent background
icon-512.png           the square app icon
icon.svg               the same as a drawing

Signal Gold  #F5B800    Deep Canvas  #0B0E11    Surface  #12151A
Text Primary #EAECEF    Text Muted   #848E9C    Border   #2B3139

Typefaces: Inter, JetBrains Mono.
Leave the height of the first letter free on all sides. Don't recolor, stretch, skew or rotate the logo.
`;
const folder = mkdtempSync(join(tmpdir(), "brand-kit-"));
writeFileSync(join(folder, "README.txt"), readme);
const kit = publicFile("vornacle-brand-kit.zip");
rmSync(kit, { force: true });
const files = ["vornacle-mark.png", "brand/vornacle-wordmark.png", "icon-512.png", "icon.svg"].map(publicFile);
const { status, error } = spawnSync("zip", ["-jqX9", kit, join(folder, "README.txt"), ...files], { stdio: "inherit" });
rmSync(folder, { recursive: true });
if (status !== 0) throw error ?? new Error("The brand kit couldn't be packed");
