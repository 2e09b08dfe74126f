/*
 * Follows an unsubscribe link through the browser and checks the outcome in the backend's own
 * tables. Two pages open the same link before either confirms, so the second one confirms a link
 * that the first has already used.
 */
import { expect, it } from "vitest";
import { testAddresses } from "./addresses";
import { tablesAsBackend } from "./tables-as";
import { useBrowser, visit } from "./visit";

useBrowser();

it("takes an address off the newsletter once, and opening the link alone does not", async () => {
  const backend = tablesAsBackend();
  // Unencoded, the + would be read as a space and the & would end the value there.
  const token = "a+b&c=d";
  const email = "leaves@example.test";
  await backend.from("email_unsubscribes").insert({ token, email, list: "newsletter" }).throwOnError();
  await backend.from("email_subscribers").insert({ email }).throwOnError();
  const isOff = async () =>
    (await backend.from("email_subscribers").select("id").eq("email", email).throwOnError()).data?.length === 0;
  const link = `/unsubscribe?token=${encodeURIComponent(token)}`;
  const page = await visit(link);
  const other = await visit(link);
  await other.getByRole("heading", { name: "Unsubscribe from emails" }).waitFor();
  await other.getByText("You'll stop receiving newsletters from Vornacle.").waitFor();
  // Both pages have opened the link by now, and the address must still be on the list.
  expect(await isOff()).toBe(false);
  await page.getByRole("button", { name: "Confirm Unsubscribe" }).click();
  await page.getByRole("heading", { name: "Unsubscribed", exact: true }).waitFor();
  expect(await isOff()).toBe(true);
  await other.getByRole("button", { name: "Confirm Unsubscribe" }).click();
  await other.getByRole("heading", { name: "Already unsubscribed" }).waitFor();
  await other.reload();
  await other.getByRole("heading", { name: "Already unsubscribed" }).waitFor();
  await other.goto(`${testAddresses.site}/unsubscribe`);
  await other.getByRole("heading", { name: "Invalid link" }).waitFor();
});
