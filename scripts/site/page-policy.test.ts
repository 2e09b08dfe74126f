/*
 * Runs one small page through `withPolicy` under four sets of settings and compares the whole
 * policy text, so that a missing, extra or reordered source fails.
 */
import { expect, it } from "vitest";
import { withPolicy } from "./page-policy";

/**
 * Only the second script counts towards the hashes, since the first holds data.
 */
const page = `<head><meta charSet="utf-8"/><script type="application/ld+json">{"a":1}</script><script>go()</script></head>`;
const hash = "'sha256-5KYv+PUboo5h+0+YAtGRPbwv5d/QxzHslP4YGnUaxRw='";

it.each([
  [{}, `script-src 'self' ${hash}; frame-src 'none'`],
  [
    { VITE_ELITE_ONBOARDING_URL: "https://calls.test/elite?a=b" },
    `script-src 'self' ${hash}; frame-src https://calls.test`,
  ],
  [
    { VITE_GOOGLE_CLIENT_ID: "our-site" },
    `script-src 'self' ${hash} https://accounts.google.com; frame-src https://accounts.google.com`,
  ],
  [
    {
      VITE_CHART_WIDGET_SCRIPT: "https://scripts.charts.test/widget.js",
      VITE_CHART_WIDGET_ORIGIN: "https://charts.test",
      VITE_CHART_WIDGET_HOSTS: 'https://frames.charts.test https://charts.test "><script>',
    },
    `script-src 'self' ${hash} https://scripts.charts.test https://charts.test https://frames.charts.test; ` +
      "frame-src https://scripts.charts.test https://charts.test https://frames.charts.test",
  ],
])("with the settings %j a page accepts: %s", (settings, sources) => {
  // The pattern finds the policy only directly after the encoding, and ends at the first quotation
  // mark, so one that came through from the settings would cut the text short.
  const policy = withPolicy(page, settings).match(
    /<meta charSet="utf-8"\/><meta http-equiv="[\w-]+" content="([^"]+)">/,
  );
  expect(policy?.[1]).toBe(`${sources}; form-action 'self'; object-src 'none'; base-uri 'none'`);
});
