/*
 * Puts a provider's studio page and viewers' pages side by side and checks that the stream's row,
 * the camera and what people see agree, however a broadcast ends. `goLive` submits the form,
 * `becomes` polls the row until it has the wanted status, and `watch` uses that before it sends
 * two viewers in. Rows are found by title, so each broadcast has a title of its own. Pages that
 * must notice a change by themselves run on an installed clock, which the tests put forward by a
 * minute instead of waiting.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { letTimePass, said, saidAndClosed } from "./steps";
import { tablesAs } from "./tables-as";
import { rowsAs } from "./tell-backend";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

const streamRows = /\/rest\/v1\/live_streams/;
const minute = 60_000;

/**
 * Can be called again after a failed start, when the form may still be open. It returns right
 * after the click, so callers have to check for themselves whether the start succeeded. The submit
 * button is sought inside the form because the button that opens the form has the same name.
 */
async function goLive(studio: Page, title: string): Promise<void> {
  const form = studio.locator("form");
  if (!(await form.isVisible())) await studio.getByRole("button", { name: "Go Live" }).click();
  await form.getByRole("note").getByText("Viewers can't see or hear you live yet").waitFor();
  await form.getByLabel("Stream Title *").fill(title);
  await form.getByRole("button", { name: "Go Live" }).click();
}

/**
 * Comparing the whole answer also demands that exactly one row has this title. The row is read as
 * a member, so this fits only states in which members can still see the stream.
 */
const becomes = (title: string, status: "live" | "ended" | "banned") =>
  expect.poll(() => rowsAs("pro", `live_streams?select=status&title=eq.${title}`)).toEqual([{ status }]);

/** Opens the stream from the list as two people. The clocks of their pages can be put forward. */
async function watch(title: string): Promise<Page[]> {
  // The list is opened only once the row is live, so the link is there to be found.
  await becomes(title, "live");
  // Both viewers have to arrive at the same time, because each waits to see "2 watching". One
  // after the other, the first would wait for a second who hasn't been let in yet.
  return Promise.all(
    (["follower", "trader"] as const).map(async (as) => {
      // The clock has to be in place before the page's own scripts set their timers.
      const page = await visit("/live", { as, before: (tab) => tab.clock.install() });
      await page.getByRole("link", { name: title }).click();
      await page.getByText("2 watching").waitFor();
      await letTimePass(page, minute, page.getByText("2 total viewers"));
      return page;
    }),
  );
}

it("goes on air, is watched and recorded, and ends when its provider opens another page", async () => {
  const studio = await visit("/provider/live-stream", { as: "provider" });
  // A stream that is live from before has to be ended first.
  await studio.getByRole("status").filter({ hasText: "is still live" }).getByRole("button").click();
  await studio.getByText("Stream ended").waitFor();

  await goLive(studio, "Gold");
  const viewers = await watch("Gold");
  await studio.getByText("2 watching").waitFor();
  await studio.getByRole("button", { name: "Start recording" }).click();
  // Matches from 0:02 up to 0:59, so at least two seconds are recorded. The length check at the
  // end relies on that.
  await studio.getByText(/^REC 0:(0[2-9]|[1-5])/).waitFor();

  expectComplaint(/ERR_FAILED|Failed to upload recording/);
  // Only the first upload is cut off, so "Retry" gets through.
  await studio.route(/stream-recordings/, (route) => route.abort(), { times: 1 });
  const leave = () => studio.getByRole("link", { name: "My Signals" }).click();
  await leave();
  // Declining to leave must keep the recording running, which the "Stop recording" button shows.
  await studio.getByRole("button", { name: "Stay Live" }).click();
  await studio.getByRole("button", { name: "Stop recording" }).waitFor();
  await leave();
  await studio.getByRole("alertdialog").getByRole("button", { name: "End Stream" }).click();
  await studio.getByText("Failed to save recording").waitFor();
  const question = studio.waitForEvent("dialog");
  // With `runBeforeUnload` the page may object to being closed. Dismissing its question keeps the
  // tab open, and with it the recording that hasn't been uploaded yet.
  await studio.close({ runBeforeUnload: true });
  await (await question).dismiss();
  await studio.getByRole("button", { name: "Retry" }).click();
  await studio.getByText("Recording saved successfully!").waitFor();

  await becomes("Gold", "ended");
  for (const viewer of viewers) {
    const video = viewer.locator("video");
    await letTimePass(viewer, minute, video);
    // Asks for the first 100 bytes only. Status 206 means that the server honours ranges, which
    // players use to jump within a video.
    const part = await fetch((await video.getAttribute("src")) ?? "", { headers: { range: "bytes=0-99" } });
    expect(part.status).toBe(206);
    const length = await video.evaluate(async (video: HTMLVideoElement) => {
      // Browsers may refuse to start a video with sound that nobody clicked on. Once `play()` has
      // resolved, the duration is known.
      video.muted = true;
      await video.play();
      return video.duration;
    });
    expect(length).toBeGreaterThanOrEqual(2);
    // The upper limit of 60 seconds also rules out Infinity, which browsers report for a recording
    // that doesn't state its length.
    expect(length).toBeLessThan(minute / 1000);
  }
});

it("ends when its provider closes the tab", async () => {
  const studio = await visit("/provider/live-stream", { as: "provider" });
  await goLive(studio, "Silver");
  const viewers = await watch("Silver");
  // Nobody presses "End Stream" here: the row has to change although the studio page is gone.
  await studio.close({ runBeforeUnload: true });
  await becomes("Silver", "ended");
  for (const viewer of viewers) {
    await letTimePass(viewer, minute, viewer.getByText("This stream has ended"));
  }
});

it("leaves neither a stream without a picture nor a camera without a stream", async () => {
  expectComplaint(/^(Start|Stop) stream failed:|ERR_FAILED/);
  const studio = await visit("/provider/live-stream", {
    as: "provider",
    before: (tab) =>
      tab.addInitScript(() => {
        // Without `bind` the browser's function would lose the object it belongs to and throw when
        // called.
        const ask = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
        let isAsked = false;
        navigator.mediaDevices.getUserMedia = async (wish) => {
          // The first request for the camera is refused as if the user had said no. Later ones
          // reach the browser.
          if (!isAsked) {
            isAsked = true;
            throw new DOMException("Permission denied", "NotAllowedError");
          }
          const media = await ask(wish);
          // Keeps the stream on `window` so that the test can inspect its tracks, and hands the
          // same stream to the page.
          return Object.assign(window, { media }).media;
        };
      }),
  });
  const writes: string[] = [];
  await studio.route(streamRows, (route) => {
    const method = route.request().method();
    // Reads and preflight requests pass uncounted, so `writes` lists nothing but attempts to
    // change a row.
    if (["GET", "OPTIONS"].includes(method)) return route.continue();
    // For example, a first POST has index 0 in a list of length 1 and is aborted. A second POST
    // still has index 0, but the length is 2, so it passes. A PATCH after that has index 2 of 3
    // and is aborted again.
    writes.push(method);
    // The first request with each method fails.
    return writes.indexOf(method) === writes.length - 1 ? route.abort() : route.continue();
  });
  const failure = "Failed to start stream. Please check camera/mic permissions.";
  // Can be called only after the camera has been granted once, because `media` doesn't exist
  // before.
  const isRecorded = () =>
    studio.evaluate(() =>
      (window as unknown as { media: MediaStream }).media.getTracks().some(({ readyState }) => readyState === "live"),
    );

  await goLive(studio, "Copper");
  await saidAndClosed(studio, failure);
  // The camera was refused before anything was written, so no row is left without a picture.
  expect(writes).toEqual([]);
  // This time the camera is granted and the row can't be stored, so the camera has to be switched
  // off again.
  await goLive(studio, "Copper");
  await said(studio, failure);
  expect(await isRecorded()).toBe(false);

  await goLive(studio, "Copper");
  await studio.getByText("You're live!").waitFor();
  // Does what happens when "Stop sharing" is pressed in the browser's own bar.
  await studio.evaluate(() => {
    const [picture] = (window as unknown as { media: MediaStream }).media.getVideoTracks();
    picture?.stop();
    // A track that a script stops doesn't fire "ended" by itself, so the event is sent by hand.
    picture?.dispatchEvent(new Event("ended"));
  });
  await studio.getByText("Failed to end stream cleanly").waitFor();
  // The camera goes off even though the row couldn't be changed. The second attempt below then
  // ends the stream in the backend as well.
  expect(await isRecorded()).toBe(false);
  await studio.getByRole("button", { name: "End Stream" }).last().click();
  await studio.getByText("Stream ended").waitFor();
  await becomes("Copper", "ended");
});

it("takes a provider off the air whose stream staff end", async () => {
  const studio = await visit("/provider/live-stream", { as: "provider", before: (tab) => tab.clock.install() });
  await goLive(studio, "Zinc");
  await studio.getByText("You're live!").waitFor();
  // Only the row changes. The studio gets no click and has to find out as its clock moves on.
  await rowsAs("admin", "live_streams?title=eq.Zinc", "PATCH", { status: "ended" });
  const reason = studio.getByText("This stream was ended by our team or from another device.");
  await letTimePass(studio, minute, reason);
  await studio.getByText("Ready to Go Live?").waitFor();
});

it("tells those who come early when a stream begins", async () => {
  const page = await visit("/live", { as: "follower" });
  await page.getByRole("link", { name: "Questions before the jobs report" }).click();
  await page.getByText("This stream hasn't started yet").waitFor();
});

it("takes a provider off the air whom staff ban, and their page leaves with the session", async () => {
  expectComplaint(/status of 40[0-3]|Stop stream failed/); // requests that the page still sends are refused
  const studio = await visit("/provider/live-stream", { as: "provider" });
  await goLive(studio, "Tin");
  await studio.getByText("You're live!").waitFor();
  // The ban takes the stream's id, while the test knows only its title.
  const [stream] = await rowsAs("admin", "live_streams?title=eq.Tin");
  const staff = await tablesAs("admin");
  await staff.rpc("ban_streamer", { _stream_id: stream?.id as string }).throwOnError();
  await studio.waitForURL("**/auth");
  // Members can't find a banned provider's streams any more.
  await expect.poll(() => rowsAs("admin", "live_streams?select=status&title=eq.Tin")).toEqual([{ status: "banned" }]);
  await expect.poll(() => rowsAs("pro", "live_streams?select=status&title=eq.Tin")).toEqual([]);
});

it("covers the picture with the chat on a phone only when asked", async () => {
  const narrow = { width: 390, height: 800 };
  // The size is set before the page loads, so the narrow layout applies from the first drawing.
  const page = await visit("/live", { as: "follower", before: (tab) => tab.setViewportSize(narrow) });
  await page.getByRole("link", { name: "DE40: the first fifteen minutes" }).click();
  const chat = page.getByRole("dialog", { name: "Chat" });
  await page.getByRole("button", { name: "Open chat" }).click();
  await chat.getByRole("button", { name: "Close chat" }).click();
  await chat.waitFor({ state: "detached" });
});
