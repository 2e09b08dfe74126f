import { createHash } from "node:crypto";
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { iconOf } from "../tools/catalogue";
import { directory } from "../tools/hub/directory";
import { openBrowser } from "./chromium";

/**
 * `npm run previews` draws the pictures that other networks show beside links to the tools. They are committed, because
 * the machines that build the site have no browser.
 */
const root = join(import.meta.dirname, "..");
const asData = (file: string, type: string) =>
  `data:${type};base64,${readFileSync(join(root, file)).toString("base64")}`;

type Example = [caption: string, figure: string, note: string];

/** The result that each picture shows: the tool's first one, or that of a usual case. */
const examples: Record<string, Example> = {
  "/tools/pip-calculator": ["1 pip of EUR/USD", "$10.00", "1.00 lot"],
  "/tools/position-size-calculator": ["Risking 1% of $10,000", "0.20 lots", "EUR/USD, 50 pips to the stop"],
  "/tools/market-hours": ["London and New York", "13:00–17:00", "UTC, the busiest hours"],
  "/tools/prop-firm-calculator": ["Target of a $100,000 challenge", "$8,000", "8%, within the loss limits"],
  "/tools/profit-calculator": ["EUR/USD, up 50 pips", "+$500.00", "1.00 lot"],
  "/tools/risk-reward-calculator": ["Break-even win rate", "33.3%", "at 1:2"],
  "/tools/margin-calculator": ["1.00 lot of EUR/USD", "$1,085.00", "margin at 1:100"],
  "/tools/drawdown-calculator": ["After a loss of 50%", "+100%", "gets you back to even"],
  "/tools/trading-budget-planner": ["Income $4,000, expenses $2,800", "$120", "a month for trading"],
  "/tools/compound-calculator": ["$5,000 at 5% a month", "$8,979.28", "after 12 months"],
};

const pictures = [
  { path: "/tools", name: "Trading calculators", icon: iconOf("/tools/pip-calculator") },
  ...directory.filter(({ path }) => path in examples).map(({ path, name }) => ({ path, name, icon: iconOf(path) })),
];

const style = `
  @font-face { font-family: Inter; src: url(${asData("node_modules/@fontsource-variable/inter/files/inter-latin-wght-normal.woff2", "font/woff2")}); font-weight: 100 900 }
  @font-face { font-family: Mono; src: url(${asData("node_modules/@fontsource-variable/jetbrains-mono/files/jetbrains-mono-latin-wght-normal.woff2", "font/woff2")}); font-weight: 100 800 }
  * { box-sizing: border-box; margin: 0 }
  body { width: 1200px; height: 630px; padding: 0 64px; display: grid; grid-template-columns: 1fr 500px; gap: 56px; align-items: center; background: #0a0b0d; color: #ebecef; font-family: Inter }
  .brand { display: flex; align-items: center; gap: 16px; font-size: 36px; font-weight: 700; letter-spacing: -0.02em }
  .brand img { width: 56px }
  .brand b, .icon { color: #f5b800 }
  h1 { margin: 40px 0 24px; font-size: 62px; line-height: 1.1; letter-spacing: -0.03em; text-wrap: balance }
  p { font-size: 24px; line-height: 1.4; color: #9da3b0 }
  .card { padding: 40px; border: 1px solid #2a2e36; border-left: 4px solid #20c9bf; border-radius: 12px; background: #101216 }
  .icon svg { width: 56px; height: 56px; display: block; margin-bottom: 36px }
  .figure { margin: 8px 0; font: 700 62px/1.2 Mono; letter-spacing: -0.05em; color: #20c9bf; white-space: nowrap }
  .list { display: grid; grid-template-columns: repeat(4, 1fr); gap: 40px 24px; justify-items: center }
  .list svg { margin: 0; width: 52px; height: 52px }
`;

const drawn = (icon: ReturnType<typeof iconOf>) =>
  icon ? renderToStaticMarkup(createElement(icon, { strokeWidth: 1.5 })) : "";

function pictureOf({ path, name, icon }: (typeof pictures)[number]): string {
  const [caption, figure, note] = examples[path] ?? [];
  const card = figure
    ? `<div class="card"><div class="icon">${drawn(icon)}</div><p>${caption}</p><div class="figure">${figure}</div><p>${note}</p></div>`
    : `<div class="card icon list">${directory.map((tool) => drawn(iconOf(tool.path))).join("")}</div>`;
  return `<style>${style}</style><div>
    <div class="brand"><img src="${asData("public/vornacle-mark.png", "image/png")}"><span>Vor<b>nacle</b></span></div>
    <h1>${name.replace("&", "&amp;")}</h1><p>Free, in your browser, no sign-up.</p></div>${card}`;
}

const versions: Record<string, string> = {};
const browser = await openBrowser();
const page = await browser.newPage({ viewport: { width: 1200, height: 630 } });
for (const picture of pictures) {
  await page.setContent(pictureOf(picture));
  await page.evaluate(() => document.fonts.ready.then(() => {}));
  const file = join(root, "public/en", picture.path, "opengraph-image");
  mkdirSync(dirname(file), { recursive: true });
  const image = await page.screenshot({ type: "png" });
  writeFileSync(file, image);
  versions[picture.path] = createHash("sha256").update(image).digest("hex").slice(0, 16);
}
await browser.close();
writeFileSync(
  join(root, "tools/page/preview-versions.gen.ts"),
  `// Written by \`npm run previews\`.\nexport const previewVersions: Record<string, string> = ${JSON.stringify(versions, null, 2)};\n`,
);
console.log(`Drew ${pictures.length} pictures`);
