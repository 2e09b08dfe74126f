import { dateText } from "~/ui/format/dates";

/** In the reader's own time: "Jan 5, 2027 - 8:30 AM". */
export const streamTime = (moment: string): string => dateText(moment, "MMM d, yyyy - h:mm a");
