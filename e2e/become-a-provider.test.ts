import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { testAddresses } from "./addresses";
import { tablesAs } from "./tables-as";
import { useBrowser, visit } from "./visit";

useBrowser();

const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();
const heading = (page: Page, name: string) => page.getByRole("heading", { name, level: 1 }).waitFor();
const address = (page: Page) => page.getByLabel("MyFXBook Profile URL");

async function choose(page: Page, question: string, answer: string) {
  await page.getByRole("combobox", { name: question }).click();
  await page.getByRole("option", { name: answer }).click();
}

async function reachVerification(page: Page) {
  for (const _ of ["value", "tiers", "monetization"]) await press(page, "Continue");
  await press(page, "Start Application");
  await page.getByLabel("Provider / Brand Name").fill("AlphaEdge");
  await page.getByRole("combobox", { name: "Country" }).press("Enter");
  await page.keyboard.type("zim");
  await page.keyboard.press("Enter");
  await choose(page, "Years Trading", "3-5 years");
  await press(page, "Continue");
  await page.getByRole("checkbox", { name: "Indices" }).click();
  await page.getByRole("checkbox", { name: "Forex" }).click();
  await press(page, "Continue");
}

async function finish(page: Page) {
  await press(page, "Continue");
  await choose(page, "Trading Style", "Technical Analysis");
  await choose(page, "Maximum Historical Drawdown", "10% - 20%");
  await press(page, "Continue");
  await page.getByRole("radio", { name: "Free Signals" }).click();
  await press(page, "Continue");
  for (const box of await page.getByRole("checkbox").all()) await box.click();
  await press(page, "Submit for Verification");
  await page.getByText("Application submitted!").waitFor();
  await page.waitForURL("**/my-application");
}

it("takes an application through a reload and a rejection to a second try", async () => {
  const page = await visit("/become-a-provider", { as: "trader", width: 360 });
  await reachVerification(page);
  await address(page).fill("https://www.myfxbook.com/members/ana/gold/1");
  await press(page, "Verify");
  // The verdict about the old address comes when another one stands there.
  await address(page).fill("https://www.myfxbook.com/members/ana/bronze/2");
  await page.getByRole("button", { name: "Verify", disabled: false }).waitFor();
  expect(await page.getByText("Verification Passed").count()).toBe(0);
  await press(page, "Verify");
  await page.getByText("BRONZE TIER", { exact: true }).waitFor();
  await page.reload();
  await page.getByText("BRONZE TIER", { exact: true }).waitFor();
  await finish(page);

  const user_id = sampleIds.users.trader;
  const own = (await tablesAs("trader")).from("provider_applications");
  const applications = async () => (await own.select("*").eq("user_id", user_id).order("created_at")).data;
  expect(await applications()).toMatchObject([
    { status: "pending", verification_tier: "bronze", myfxbook_verified: true, strategy: "technical strategy" },
  ]);

  await page.goto(`${testAddresses.site}/become-a-provider`);
  await heading(page, "Application Under Review");
  const reviewed = (await tablesAs("admin")).from("provider_applications");
  await reviewed.update({ status: "rejected" }).eq("user_id", user_id).throwOnError();
  await page.reload();
  await heading(page, "Application Not Approved");
  await press(page, "Apply Again");
  await reachVerification(page);
  await address(page).fill("https://www.myfxbook.com/members/ana/silver/3");
  await press(page, "Verify");
  await page.getByText("SILVER TIER", { exact: true }).waitFor();
  await finish(page);
  expect((await applications())?.map(({ status }) => status)).toEqual(["rejected", "pending"]);
});
