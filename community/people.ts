import { currentTime } from "~/ui/clock";

interface Named {
  full_name: string | null;
  username: string | null;
}

/** What a person is called in lists and threads. */
export const personName = (person: Named | null | undefined): string => person?.full_name || person?.username || "User";

const window = 60_000;

/** Whether somebody had a community page open and visible within the last minute. */
export const isOnline = (lastSeenAt: string | null | undefined, now = currentTime()): boolean =>
  Boolean(lastSeenAt) && now - Date.parse(lastSeenAt ?? "") < window;

/** A number of unread messages as badges show it. */
export const unreadLabel = (count: number): string => (count > 99 ? "99+" : String(count));
