import { randomUUID } from "node:crypto";
import { readdirSync } from "node:fs";
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, expect, it } from "vitest";
import { type TestBackend, testBackend } from "../../testing/test-backend";
import { removeDroppedFiles } from "./dropped-files";

let backend: TestBackend;
/** Signed-in clients by the first half of their address, and the ids that stand in paths. */
const as: Record<string, SupabaseClient> = {};
const ids: Record<string, string> = {};

beforeAll(async () => {
  backend = await testBackend();
  for (const name of ["trader", "pro", "provider", "admin", "kyc-viewer", "former-staff"]) {
    const email = `${name}@vornacle.test`;
    as[name] = await backend.signedInAs(email);
    const [row] = await backend.db.service((sql) =>
      sql(
        `select u.id, p.id as channel, (select id from live_streams where provider_id = p.id limit 1) as stream
         from auth.users u left join providers p on p.user_id = u.id where email = $1`,
        [email],
      ),
    );
    Object.assign(ids, { [name]: row?.id, ...(row?.channel && { channel: row.channel, stream: row.stream }) });
  }
});
const rows = (statement: string) => backend.db.service((sql) => sql(statement));
afterAll(() => backend.stop());

const place = (pattern: string) => pattern.replace(/<([\w-]+)>/g, (_, name) => ids[name] ?? name);
const file = (type: string, size = 3) => new Blob([Buffer.alloc(size, "x")], { type });

async function put(who: string, bucket: string, pattern: string, body: Blob | Buffer, upsert = false) {
  const client = as[who] ?? backend.anon;
  const { error } = await client.storage.from(bucket).upload(place(pattern), body, { upsert });
  return error ? Number((error as unknown as { status: number }).status) : 200;
}

it.each([
  ["trader", "avatars", "<trader>/1700000000000.png", "image/png", 200],
  ["trader", "avatars", "avatars/<trader>.png", "image/png", 200],
  ["pro", "avatars", "<trader>/1700000000001.png", "image/png", 403],
  ["pro", "avatars", "avatars/<trader>.jpg", "image/png", 403],
  ["pro", "avatars", "avatars/<pro>x.png", "image/png", 403],
  ["visitor", "avatars", "<trader>/1700000000002.png", "image/png", 401],
  ["admin", "avatars", "logos/platform-logo-1.svg", "image/svg+xml", 200],
  ["provider", "avatars", "logos/platform-logo-2.svg", "image/svg+xml", 403],
  ["trader", "avatars", "<trader>/17.html", "text/html", 415],
  ["trader", "avatars", "<trader>/19.svg", "image/svg+xml", 415],
  ["trader", "provider-documents", "<trader>/20.png", "image/svg+xml", 415],
  ["trader", "avatars", "<trader>/18.png", "image/p\u0001ng", 415],
  ["trader", "avatars", "<trader>/../<pro>/18.png", "image/png", 403],
  ["trader", "avatars", "<trader>%2F..%2F..%2Fsecret.json", "image/png", 403],
  ["provider", "provider-videos", "<channel>/thumbs/1.jpg", "image/jpeg", 200],
  ["trader", "provider-videos", "<channel>/1.mp4", "video/mp4", 403],
  ["provider", "stream-recordings", "<stream>-1.webm", "video/webm;codecs=vp9", 200],
  ["provider", "stream-recordings", "<stream>-3.mp4", "video/mp4", 200],
  ["trader", "stream-recordings", "<stream>-2.webm", "video/webm", 403],
  ["admin", "blog-images", "blog/post-1.png", "image/png", 200],
  ["former-staff", "announcement-images", "1-abc.png", "image/png", 403],
  ["admin", "secret", "1.png", "image/png", 404],
])("an upload by %s to %s/%s of %s answers %i", async (who, bucket, pattern, type, status) => {
  expect(await put(who, bucket, pattern, file(type))).toBe(status);
});

it("takes a file of exactly the limit, and keeps nothing of a larger one", async () => {
  const limit = 5 * 1_048_576;
  const stored = () => readdirSync(backend.filesDir).length;
  const before = stored();
  expect(await put("trader", "testimonial-photos", "<trader>/1.png", file("image/png", limit))).toBe(200);
  expect(await put("trader", "testimonial-photos", "<trader>/2.png", file("image/png", limit + 1))).toBe(413);
  expect(stored()).toBe(before + 1);
});

it("replaces a file only where that is meant to be", async () => {
  const stored = () => readdirSync(backend.filesDir).length;
  expect(await put("pro", "avatars", "<pro>/avatar.png", file("image/png"))).toBe(200);
  expect(await put("pro", "avatars", "<pro>/5.png", file("image/png"))).toBe(200);
  const before = stored();
  expect(await put("pro", "avatars", "<pro>/avatar.png", file("image/png"))).toBe(409);
  expect(await put("pro", "avatars", "<pro>/5.png", file("image/png"), true)).toBe(409);
  expect(await put("pro", "avatars", "<pro>/avatar.png", file("image/webp", 9), true)).toBe(200);
  expect(stored()).toBe(before);
  const { publicUrl } = backend.anon.storage.from("avatars").getPublicUrl(place("<pro>/avatar.png")).data;
  const answer = await fetch(publicUrl);
  expect([answer.headers.get("content-type"), (await answer.text()).length]).toEqual(["image/webp", 9]);
});

it("gives back the very bytes, whole and in parts", async () => {
  // The contents look like the end of the form that carries them.
  const bytes = Buffer.concat(Array.from({ length: 30_000 }, (_, i) => Buffer.from(`\r\n------formdata-${i}\r\n\r\n`)));
  const path = place("<trader>/99.bin");
  expect(await put("trader", "provider-documents", path, new Blob([bytes], { type: "text/html" }))).toBe(200);
  const { publicUrl } = backend.anon.storage.from("provider-documents").getPublicUrl(path).data;
  const whole = await fetch(publicUrl);
  expect(Buffer.from(await whole.arrayBuffer()).equals(bytes)).toBe(true);
  expect(Object.fromEntries(whole.headers)).toMatchObject({
    "content-type": "text/html",
    "content-disposition": "attachment",
    "content-security-policy": "sandbox",
    "x-content-type-options": "nosniff",
    "cache-control": "public, max-age=3600",
  });

  const size = bytes.length;
  for (const [range, first, end] of [
    ["bytes=10-19", 10, 20],
    ["bytes=-5", size - 5, size],
    [`bytes=${size - 3}-${size + 9}`, size - 3, size],
  ] as const) {
    const part = await fetch(publicUrl, { headers: { range } });
    expect([part.status, part.headers.get("content-range")]).toEqual([206, `bytes ${first}-${end - 1}/${size}`]);
    expect(Buffer.from(await part.arrayBuffer()).equals(bytes.subarray(first, end))).toBe(true);
  }
  expect((await fetch(publicUrl, { headers: { range: `bytes=${size}-` } })).status).toBe(416);
});

it("opens identity documents only by an address signed for the owner or the staff concerned", async () => {
  const bucket = "kyc-documents";
  const path = place("<trader>/id-document-1.pdf");
  expect(await put("trader", bucket, path, file("application/pdf"))).toBe(200);
  const sign = async (who: string) =>
    (await as[who]?.storage.from(bucket).createSignedUrl(path, 3600))?.data?.signedUrl;
  expect(await sign("pro")).toBeUndefined();
  expect(await sign("former-staff")).toBeUndefined();
  expect((await fetch(backend.anon.storage.from(bucket).getPublicUrl(path).data.publicUrl)).status).toBe(404);
  for (const who of ["trader", "kyc-viewer"]) expect((await fetch((await sign(who)) ?? "")).status).toBe(200);

  const address = (await sign("trader")) ?? "";
  await put("trader", bucket, "<trader>/id-document-2.pdf", file("application/pdf"));
  expect((await fetch(address.replace("id-document-1", "id-document-2"))).status).toBe(404);
  expect((await fetch(address.slice(0, -2))).status).toBe(401);
  const late = backend.tokens.sign({ file: `${bucket}/${path}`, exp: 1 });
  expect((await fetch(address.replace(/token=.*/, `token=${late}`))).status).toBe(401);
});

it("drops the picture of a message that its author takes back, but not under the eyes of moderators", async () => {
  const { trader, pro } = as;
  const send = async (name: string) => {
    const path = place(`<trader>/${name}.png`);
    const { publicUrl } = backend.anon.storage.from("chat-attachments").getPublicUrl(path).data;
    const row = { sender_id: ids.trader, recipient_id: ids.pro, content: "[image]", image_url: publicUrl };
    const sent = await trader?.from("direct_messages").insert(row).select("id").single().throwOnError();
    return { id: sent?.data.id, isOpen: async () => (await fetch(publicUrl)).ok };
  };
  const takeBack = (id: string) =>
    trader?.from("direct_messages").update({ deleted_at: new Date().toISOString() }).eq("id", id).throwOnError();
  const [plain, reported] = [randomUUID(), randomUUID()];
  for (const name of [plain, reported])
    await put("trader", "chat-attachments", `<trader>/${name}.png`, file("image/png"));
  const stored = () => readdirSync(backend.filesDir).length;
  const before = stored();

  const [first, second] = [await send(plain), await send(plain)];
  await takeBack(first.id);
  expect(await first.isOpen()).toBe(true);
  await takeBack(second.id);
  expect(await first.isOpen()).toBe(false);

  const third = await send(reported);
  const report = { reporter_id: ids.pro, message_id: third.id, message_type: "dm", reason: "spam" };
  await pro?.from("message_reports").insert(report).throwOnError();
  await takeBack(third.id);
  expect(await third.isOpen()).toBe(true);
  await backend.service
    .from("moderation_queue")
    .update({ status: "approved" })
    .eq("content_id", third.id)
    .throwOnError();
  expect(await third.isOpen()).toBe(false);

  await removeDroppedFiles(backend);
  expect(stored()).toBe(before - 2);
});

const folder = "/storage/v1/object/public";
const evil = "https://evil.test/seen.png?by=you";
const stream = { provider_id: "<provider>", title: "Gold" };
const tutorial = { provider_id: "<provider>", title: "Gold", video_url: `${folder}/provider-videos/a.mp4` };

it.each([
  ["trader", "profiles", "avatar_url", null],
  ["provider", "providers", "avatar_url", null],
  ["trader", "forum_categories", "group_avatar_url", { name: "Gold", slug: "gold", created_by: "<trader>" }],
  ["provider", "live_streams", "recording_url", stream],
  ["provider", "live_streams", "thumbnail_url", stream],
  ["provider", "provider_tutorials", "video_url", tutorial],
  ["provider", "provider_tutorials", "thumbnail_url", tutorial],
  ["pro", "testimonials", "photo_url", { user_id: "<pro>", content: "Good", rating: 5 }],
])("has %s keep no address in %s.%s that tells a stranger who looks at it", async (who, table, column, row) => {
  const write = async (address: string) => {
    const rows = as[who]?.from(table);
    if (!row)
      return rows
        ?.update({ [column]: address })
        .eq("user_id", ids[who])
        .select()
        .single();
    const values = JSON.parse(
      JSON.stringify(row).replace(/<(\w+)>/, (_, name) => (name === "provider" ? ids.channel : ids[name]) ?? ""),
    );
    return rows
      ?.insert({ ...values, [column]: address })
      .select()
      .single();
  };
  for (const address of [evil, `${backend.url}${folder}/../../../../rest/v1/signals`, "javascript:alert(1)"]) {
    expect((await write(address))?.error?.message, address).toBe("Pictures and recordings have to be uploaded here");
  }
  const passedOff = await write(`https://evil.test${folder}/avatars/1.png?t=1`);
  expect(passedOff?.data).toMatchObject({ [column]: `${backend.url}${folder}/avatars/1.png?t=1` });
});

it("keeps nobody with a picture from elsewhere from saving the rest, and takes that of a Google account", async () => {
  await rows(`update profiles set avatar_url = '${evil}' where user_id = '${ids.pro}'`);
  const save = (values: object) => as.pro?.from("profiles").update(values).eq("user_id", ids.pro).select().single();
  expect((await save({ bio: "Gold", avatar_url: evil }))?.data).toMatchObject({ bio: "Gold", avatar_url: evil });
  const portrait = "https://lh3.googleusercontent.com/a/portrait=s96-c";
  expect((await save({ avatar_url: portrait }))?.data).toMatchObject({ avatar_url: portrait });
});

it("takes as documents of an application what its applicant has uploaded", async () => {
  const folders = `${backend.url}${folder}`;
  const own = `${folders}/provider-documents/${ids.trader}/record.pdf`;
  const row = { user_id: ids.trader, applicant_name: "T", email: "t@vornacle.test", experience: "-", strategy: "-" };
  const applications = () => as.trader?.from("provider_applications");
  for (const address of [
    "https://evil.test/sign-in",
    own.replace(ids.trader ?? "", ids.pro ?? ""),
    `${folders}/provider-documents/${ids.trader}/../../avatars/x.png`,
    `${folders}/avatars/${ids.trader}/1.png`,
  ]) {
    const sent = await applications()?.insert({ ...row, documents_url: [own, address] });
    expect(sent?.error?.message, address).toBe("Documents have to be uploaded here");
  }
  await applications()
    ?.insert({ ...row, documents_url: [own] })
    .throwOnError();
  const earlier = "https://before.test/record.pdf";
  await rows(`update provider_applications set documents_url = '{${earlier}}' where user_id = '${ids.trader}'`);
  const change = applications()
    ?.update({ documents_url: [earlier, own] })
    .eq("user_id", ids.trader)
    .select()
    .single();
  expect((await change)?.data).toMatchObject({ documents_url: [earlier, own] });
});

it("points pictures at the address that the backend has today, and leaves everything else alone", async () => {
  const file = `${folder}/avatars/1.png?t=1`;
  const elsewhere = `https://pictures.test${file}`;
  const values = `avatar_url = 'http://localhost:4401${file}', website_url = '${elsewhere}'`;
  await rows(`update profiles set ${values} where user_id = '${ids.pro}'`);
  await rows(`update blog_posts set featured_image_url = '${evil}'`);
  await rows("select point_files_at('https://backend.market.test')");
  expect(await rows(`select avatar_url, website_url from profiles where user_id = '${ids.pro}'`)).toEqual([
    { avatar_url: `https://backend.market.test${file}`, website_url: elsewhere },
  ]);
  expect(await rows("select distinct featured_image_url from blog_posts")).toEqual([{ featured_image_url: evil }]);
});
