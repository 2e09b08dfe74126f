import { isSameDay } from "date-fns/isSameDay";
import { subDays } from "date-fns/subDays";
import { rightNow } from "~/ui/clock";
import { fullDay } from "~/ui/format/dates";

interface Sent {
  sender_id: string;
  created_at: string;
}

export interface ThreadRow<Message> {
  message: Message;
  /** The day to show above the message, if it is the first one of that day. */
  day: string | null;
  /** Messages that one person sent shortly one after another are drawn as a group. */
  isStartOfGroup: boolean;
  isEndOfGroup: boolean;
}

const pause = 300_000;

const belongTogether = (one: Sent | undefined, next: Sent | undefined): boolean =>
  one !== undefined &&
  next !== undefined &&
  one.sender_id === next.sender_id &&
  Date.parse(next.created_at) - Date.parse(one.created_at) < pause;

function dayLabel(time: string, now: Date): string {
  if (isSameDay(time, now)) return "Today";
  return isSameDay(time, subDays(now, 1)) ? "Yesterday" : fullDay(time);
}

/** How a thread lays out its messages, which come oldest first. */
export function threadRows<Message extends Sent>(messages: Message[], now = rightNow()): ThreadRow<Message>[] {
  return messages.map((message, at) => {
    const before = messages[at - 1];
    const isNewDay = !before || !isSameDay(before.created_at, message.created_at);
    return {
      message,
      day: isNewDay ? dayLabel(message.created_at, now) : null,
      isStartOfGroup: isNewDay || !belongTogether(before, message),
      isEndOfGroup: !belongTogether(message, messages[at + 1]),
    };
  });
}
