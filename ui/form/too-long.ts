import { grouped } from "~/ui/format/counts";

/** What stands at a field whose text is longer than what is kept of it. */
export const tooLong = (length: number, longest: number): string =>
  `At most ${grouped(longest)} characters. These are ${grouped(length)}.`;
