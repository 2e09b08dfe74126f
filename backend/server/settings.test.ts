import { expect, it } from "vitest";
import { settingsFrom } from "./settings";

it.each([
  ["a database server", { DATABASE_URL: "postgres://localhost/market" }],
  ["a public site", { SITE_ORIGIN: "https://www.market.test" }],
  ["a public backend", { VITE_BACKEND_URL: "https://backend.market.test/v1" }],
])("plays people, prices and payments on a developer's machine, and on %s only when asked", (_place, others) => {
  const played = { sampleData: true, randomPrices: true, transferSource: true };
  expect(settingsFrom({})).toMatchObject(played);
  expect(settingsFrom(others)).toMatchObject({
    sampleData: false,
    randomPrices: false,
    transferSource: false,
    wallets: { BTC: "", ETH: "", USDT_TRC20: "" },
  });
  const asked = { SAMPLE_DATA: "on", RANDOM_PRICES: "on", TRANSFER_SOURCE: "on" };
  expect(settingsFrom({ ...others, ...asked })).toMatchObject(played);
});

it("knows no made-up address where others come", () => {
  const { siteOrigin, mailFrom, wallets, operatorEmail } = settingsFrom({ SITE_ORIGIN: "https://www.market.test/" });
  expect([siteOrigin, mailFrom]).toEqual(["https://www.market.test", "Vornacle <no-reply@market.test>"]);
  expect([wallets.BTC, operatorEmail]).toEqual(["", ""]);
});

it("names a setting that can't be read without the password in it", () => {
  expect(() => settingsFrom({ SITE_ORIGIN: "market.test" })).toThrow(/^SITE_ORIGIN/);
  for (const env of [{ DATABASE_URL: "postgres://a:secret@[" }, { SMTP_URL: "imap://a:secret@mail.test" }]) {
    expect(() => settingsFrom(env)).toThrow(/^(DATABASE_URL|SMTP_URL)(?!.*secret)/);
  }
});
