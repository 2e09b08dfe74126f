import { afterAll, expect, it, vi } from "vitest";
import { newInstallation } from "../testing/new-installation";
import { testBackend } from "../testing/test-backend";

const place = await newInstallation();
afterAll(() => place.remove());

it("starts again whatever people have written, and names the rows that it can't bring up to date", async () => {
  const first = await testBackend(place.settings);
  const elite = await first.signedInAs("elite@vornacle.test");
  const [own] = (await elite.from("user_preferences").select("user_id").throwOnError()).data ?? [];
  const user_id = own?.user_id;
  const webhook_url = "http:///storage/v1/object/public/,".repeat(58);
  await elite.from("signal_alert_preferences").upsert({ user_id, webhook_url }).throwOnError();
  const file = `${user_id}/${"Ω".repeat(1900)}-1700000000000.pdf`;
  const paper = { id_document_type: "passport", proof_of_address_type: "bill" };
  const person = { user_id, full_name: "Eve", id_document_url: file, proof_of_address_url: file };
  await elite
    .from("kyc_submissions")
    .insert({ ...person, ...paper })
    .throwOnError();
  const folder = `${first.url}/storage/v1/object/public/avatars/`;
  const avatar_url = folder + "x".repeat(2000 - folder.length);
  const seen = { avatar_url, last_seen_at: "9999-12-31T00:00:00+00:00" };
  await elite.from("profiles").update(seen).eq("user_id", user_id).throwOnError();
  const isEmbedded = !place.settings.databaseUrl;
  if (isEmbedded) await first.db.run("update seed.age set made_at = made_at - interval '2 days'");
  await first.stop();

  const warn = vi.spyOn(console, "warn").mockReturnValue();
  const second = await testBackend({ ...place.settings, publicUrl: "https://backend.with-a-longer-name.market.test" });
  const found = await second.service.from("profiles").select("id, avatar_url, last_seen_at").eq("user_id", user_id);
  const [profile] = found.data ?? [];
  expect(profile).toMatchObject(seen);
  const told = expect.stringContaining(`stays as it is: profiles ${profile?.id}`);
  expect(warn.mock.calls).toEqual(isEmbedded ? [[told], [told]] : [[told]]);
  const { data: hook } = await second.service
    .from("signal_alert_preferences")
    .select("webhook_url")
    .eq("user_id", user_id);
  expect(hook).toEqual([{ webhook_url }]);
  await second.stop();
});
