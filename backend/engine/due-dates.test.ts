/*
 * Checks what happens when a date passes or staff decide something: plans and bans end,
 * announcements appear, old applications are closed and decisions are mailed. Each test sets dates
 * in the past or a fraction of a second ahead, runs settleDueDates or tellOfDecisions, and reads
 * the rows that changed. The database is shared, so each test works on a different person.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { type TestBackend, testBackend } from "../testing/test-backend";
import { tellOfDecisions } from "./decision-mails";
import { settleDueDates } from "./due-dates";

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

/**
 * Reads with the service client, and throws unless exactly one row has this id.
 */
async function one(table: string, id: string) {
  const { data } = await backend.service.from(table).select().eq("id", id).single().throwOnError();
  return data;
}

async function userId(email: string): Promise<string> {
  const { data } = await backend.service.from("profiles").select("user_id").eq("email", email).single().throwOnError();
  return data.user_id;
}

/**
 * A negative number gives a moment in the future: minutesAgo(-10) is ten minutes from now.
 */
const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();

it("ends paid time and publishes an announcement once", async () => {
  const { service } = backend;
  const announcement = { title: "Maintenance", content: "Tonight" };
  // The look below covers the last five minutes. One minute ago falls into it, ten minutes ago
  // lies before it and counts as taken back by staff, and the third is still to come.
  const { data: rows } = await service
    .from("announcements")
    .insert([1, 10, -10].map((minutes) => ({ ...announcement, scheduled_at: minutesAgo(minutes) })))
    .select("id")
    .throwOnError();
  const user_id = await userId("elite@vornacle.test");
  // The payments and the profile get the same end, so that they agree on when the paid time is
  // over. The query for ended plans goes by subscription_expiry.
  await backend.db.service((sql) =>
    sql(
      `with soon as (
         update crypto_payments set paid_until = now() + interval '100 ms'
         where user_id = ($1::text)::uuid and paid_until > now() returning user_id, paid_until
       )
       update profiles p set subscription_expiry = paid_until from soon where p.user_id = soon.user_id`,
      [user_id],
    ),
  );
  // Longer than the 100 ms that the plan has left.
  await new Promise((resolve) => setTimeout(resolve, 150));

  await settleDueDates(backend.db, minutesAgo(5));
  const published = await Promise.all((rows ?? []).map(({ id }) => one("announcements", id)));
  // In the order of the insert: 1, 10 and -10 minutes.
  expect(published.map(({ is_published }) => is_published)).toEqual([true, false, false]);
  const { data } = await service.from("profiles").select("is_premium").eq("user_id", user_id).single().throwOnError();
  expect(data.is_premium).toBe(false);
});

it("ends a ban that has run out, and tells whoever it held", async () => {
  const user_id = await userId("trader@vornacle.test");
  // Half a second is enough for the first look to find the ban still in force.
  const ban = { user_id, reason: "Spam", expires_at: new Date(Date.now() + 500) };
  // Two equal bans for one person, who must be told once. The query for ended bans names each
  // person once, and the update then ends both rows together.
  await backend.service.from("user_bans").insert([ban, ban]);
  const told = async () =>
    (await backend.service.from("notifications").select("title").eq("user_id", user_id).eq("type", "ban")).data;
  // Must leave the running ban alone. The moment passed in matters only to announcements.
  await settleDueDates(backend.db, new Date().toISOString());
  expect(await told()).toEqual([{ title: "Your account was suspended" }]);
  await new Promise((over) => setTimeout(over, 600));
  // The second look finds no active ban that has run out, so it adds no further notice.
  for (const _ of [1, 2]) await settleDueDates(backend.db, new Date().toISOString());
  expect(await told()).toEqual([{ title: "Your account was suspended" }, { title: "Your account is open again" }]);
});

it("rejects applications that nobody decided for a week, when that workflow is on", async () => {
  const { service } = backend;
  const application = { applicant_name: "Ana", email: "ana@vornacle.test", experience: "Years", strategy: "Trend" };
  // Eight days, one more than the limit. The submission date goes before the date of creation,
  // which is today.
  const { data } = await service
    .from("provider_applications")
    .insert({ ...application, user_id: crypto.randomUUID(), submitted_at: minutesAgo(8 * 1440) })
    .select("id")
    .single()
    .throwOnError();
  // An entry in the history from the last seven days would also keep the application open, so the
  // entries are moved back as well.
  await service
    .from("application_status_history")
    .update({ created_at: minutesAgo(8 * 1440) })
    .eq("application_id", data?.id)
    .throwOnError();
  const workflow = (is_enabled: boolean) =>
    service.from("workflow_settings").update({ is_enabled }).eq("workflow_name", "auto_reject_inactive").throwOnError();

  // Shows that the age alone rejects nothing: everything else is already in place, and only the
  // switch differs between the two runs.
  await workflow(false);
  await settleDueDates(backend.db, minutesAgo(1));
  expect(await one("provider_applications", data?.id)).toMatchObject({ status: "pending" });
  await workflow(true);
  await settleDueDates(backend.db, minutesAgo(1));
  expect(await one("provider_applications", data?.id)).toMatchObject({ status: "rejected" });
});

it("writes once to people what staff made of their papers and their refunds", async () => {
  const staff = await backend.signedInAs("admin@vornacle.test");
  const user_id = await userId("vosloo@vornacle.test");
  // Each call first writes what is due and then lists all mails so far, so calling it twice shows
  // whether a decision is told twice. The flag says whether the reason for the rejection stands in
  // the mail.
  const mails = async () => {
    await tellOfDecisions(backend);
    const { data } = await backend.service
      .from("email_queue")
      .select("template, payload")
      .eq("recipient", "vosloo@vornacle.test")
      .order("created_at")
      .throwOnError();
    return data.map(({ template, payload }) => [template, payload.html.includes("Too dark")]);
  };
  expect(await mails()).toEqual([]);
  const decide = (changes: object) =>
    staff.from("kyc_submissions").update(changes).eq("user_id", user_id).throwOnError();
  // The reason has to reach the first mail and stay out of the later ones.
  await decide({ status: "rejected", rejection_reason: "Too dark" });
  await mails();
  expect(await mails()).toEqual([["identity_rejected", true]]);
  await decide({ status: "approved", rejection_reason: null });
  expect(await mails()).toEqual([
    ["identity_rejected", true],
    ["identity_approved", false],
  ]);

  const asked = { user_id, subscription_tier: "pro", reason: "Not for me", amount_paid: 89 };
  // The time of the review is given because the query takes only decisions from the last day.
  const { data: request } = await backend.service
    .from("refund_requests")
    .insert({ ...asked, status: "approved", reviewed_at: new Date().toISOString() })
    .select("id")
    .single()
    .throwOnError();
  // Has to run before the status changes: the query sees only the present status, so an approval
  // that has already become a payment would get no mail of its own.
  await mails();
  const paid = { status: "paid", paid_at: "2020-01-01" }; // an old date would keep the letter back
  // A payment dated 2020 would be too old for a mail. One is expected all the same, so the
  // database has to put a recent time in place of the date given here.
  await staff.from("refund_requests").update(paid).eq("id", request.id).throwOnError();
  // Leaves out the two mails about the papers.
  expect((await mails()).slice(2)).toEqual([
    ["refund_approved", false],
    ["refund_paid", false],
  ]);
});
