import type { Page } from "playwright-core";
import { expect } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { ask, type Session } from "./new-account";
import { rowsAs } from "./tell-backend";

export const bell = (page: Page) => page.getByRole("link", { name: /^Notifications/ });

/** The number on the bell. */
export const unread = async (page: Page): Promise<number> =>
  Number((await bell(page).getAttribute("aria-label"))?.match(/\d+/)?.[0] ?? 0);

/** The number that the bell should show by the backend's data: it counts the newest 50 alerts, and all chats. */
async function storedUnread({ access_token, user }: Session): Promise<number> {
  const newest = `/rest/v1/signal_alerts?select=is_read&user_id=eq.${user.id}&order=created_at.desc&limit=50`;
  const chats = (name: string) =>
    ask<{ unread_count: number }[]>(`/rest/v1/rpc/${name}`, {}, access_token).then((rows) =>
      rows.reduce((sum, { unread_count }) => sum + unread_count, 0),
    );
  const [alerts, people, groups] = await Promise.all([
    ask<{ is_read: boolean }[]>(newest, undefined, access_token),
    chats("my_conversations"),
    chats("my_group_activity"),
  ]);
  return alerts.filter(({ is_read }) => !is_read).length + people + groups;
}

/** Waits until the bell shows its final number, since alerts, people and groups are added one after the other. */
export async function settledUnread(page: Page): Promise<number> {
  const session = await page.evaluate(() => localStorage.getItem("sb-localhost-auth-token"));
  let total = 0;
  const isThere = async () => {
    total = await storedUnread(JSON.parse(session ?? ""));
    return (await unread(page)) === total;
  };
  await expect.poll(isThere).toBe(true);
  return total;
}

/** Adds the day's two reminders, which the bell counts: they would come some seconds after the dashboard. */
export async function remindBeforehand(account: "trader"): Promise<void> {
  for (const type of ["activation", "retention"]) {
    const reminder = { user_id: sampleIds.users[account], type, title: "Hello", message: "Again", link: "/journal" };
    await rowsAs(account, "notifications", "POST", reminder);
  }
}
