/*
 * Draws one chat as a link with avatar, name, time, preview and unread count, leaving all wording
 * and data to the caller. The link carries the current path as `cameFrom`, which `BackToList`
 * compares with its own address to decide whether to go back in history or open the list afresh.
 * That path comes from a hook called during rendering, so it can't be moved into the click
 * handler.
 */
import { BellOff } from "lucide-react";
import type { MouseEvent, ReactNode } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { useLocalePathname } from "~/core/locale/navigation";
import { cn } from "~/ui/cn";
import { unreadLabel } from "./people";

/**
 * `time` is shown as it stands, so it must come already formatted. An `unread` above 0 changes the
 * row in four ways: a tinted background, a bold name, a stronger preview and the badge.
 */
interface ChatListRowProps {
  href: Address;
  avatar: ReactNode;
  name: string;
  /** Beside the name. */
  mark?: ReactNode;
  isMuted?: boolean;
  time?: string;
  /** Below the name, on one line. */
  preview: ReactNode;
  /** Unread messages of others after the user's own last one; 0 shows a chat as read. */
  unread: number;
  onPress?: (event: MouseEvent) => void;
}

/** One chat in a list of chats. */
export const ChatListRow = ({
  href,
  avatar,
  name,
  mark,
  isMuted,
  time,
  preview,
  unread,
  onPress,
}: ChatListRowProps) => (
  <LocaleLink
    to={href}
    // For the way back, see `BackToList`.
    state={{ cameFrom: useLocalePathname() }}
    onClick={onPress}
    className={cn(
      "flex items-center gap-3 px-3 py-2.5 outline-hidden transition-colors hover:bg-secondary/60 focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-inset sm:px-4",
      unread > 0 && "bg-primary/5",
    )}
  >
    {avatar}
    <span className="min-w-0 flex-1">
      <span className="flex items-center gap-1.5">
        <span className={cn("truncate text-sm text-foreground", unread > 0 ? "font-bold" : "font-medium")}>{name}</span>
        {mark}
        {isMuted && <BellOff role="img" aria-label="Muted" className="size-3 shrink-0 text-muted-foreground" />}
        {time && <span className="ml-auto shrink-0 pl-2 text-10 text-muted-foreground tabular-nums">{time}</span>}
      </span>
      <span className="mt-0.5 flex items-center gap-2">
        <span
          className={cn(
            "flex min-w-0 flex-1 items-center gap-1 text-xs",
            unread > 0 ? "text-foreground" : "text-muted-foreground",
          )}
        >
          {preview}
        </span>
        <UnreadCountBadge count={unread} />
      </span>
    </span>
  </LocaleLink>
);

/**
 * Draws nothing for 0, so callers can place it without a check of their own. The space before the
 * hidden word keeps number and word apart when read aloud.
 */
export const UnreadCountBadge = ({ count }: { count: number }) =>
  count > 0 ? (
    <span className="flex h-4.5 min-w-4.5 shrink-0 items-center justify-center rounded-full bg-primary px-1.5 text-10 font-bold text-primary-foreground tabular-nums">
      {unreadLabel(count)}
      <span className="sr-only"> unread</span>
    </span>
  ) : null;
