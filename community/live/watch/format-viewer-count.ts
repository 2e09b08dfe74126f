import { inThousands } from "~/ui/format/counts";
/** A count where there is little room: 12.3K. */
export const formatViewerCount = (count: number): string => (count >= 1000 ? inThousands(count) : String(count));
