import { capitalized } from "~/provider/capitalized";

/** What a detector calls something, as people read it: "screen_recording" is Screen Recording. */
export const asWords = (type: string): string => capitalized(type.replaceAll("_", " "));
