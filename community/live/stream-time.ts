import { format } from "date-fns/format";

/** In the reader's own time: "Jan 5, 2027 - 8:30 AM". */
export const streamTime = (moment: string): string => format(moment, "MMM d, yyyy - h:mm a");
