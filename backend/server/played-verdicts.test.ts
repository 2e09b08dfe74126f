import { afterAll, beforeAll, expect, it } from "vitest";
import { type TestBackend, testBackend } from "../testing/test-backend";

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend({ siteOrigin: "https://www.example.com" });
});
afterAll(() => backend.stop());

it("asks nobody on a public site for a trading account, judges none, and shows staff no verdict that was played", async () => {
  const client = await backend.signedInAs("trader@vornacle.test");
  const body = { myfxbook_url: "https://www.myfxbook.com/members/me/gold/1" };
  // Staff have switched the check on since the start, which had switched it off.
  await backend.db.run("update workflow_settings set is_enabled = true where workflow_name = 'myfxbook_verification'");
  const { error } = await client.functions.invoke("validate-myfxbook", { body });
  expect(await error.context.json()).toMatchObject({
    error: expect.stringContaining("MyFXBook accounts can't be checked here"),
  });
  const { data: steps } = await client
    .from("workflow_settings")
    .select("is_enabled")
    .eq("workflow_name", "myfxbook_verification");
  expect(steps).toEqual([{ is_enabled: false }]);
  const { data: applications } = await backend.service
    .from("provider_applications")
    .select("verification_tier, myfxbook_metrics");
  expect(new Set(applications?.map((one) => JSON.stringify(one)))).toEqual(
    new Set([JSON.stringify({ verification_tier: "pending", myfxbook_metrics: null })]),
  );
});
