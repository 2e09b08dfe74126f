import { readStored, store } from "~/core/storage";

const key = "vn_blog_capture_dismissed";
const week = 604_800_000;

/** Whether the reader closed the popup within the last seven days. */
export function wasDismissedRecently(): boolean {
  const stored = readStored(key);
  return !!stored && Date.now() - Number(stored) < week;
}

export const rememberDismissal = (): void => store(key, String(Date.now()));
