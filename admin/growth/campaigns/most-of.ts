import { z } from "zod";
import { grouped } from "~/ui/format/counts";

/** The largest number that the column can hold. */
const most = 2_147_483_647;

/** A limit for something such as "uses"; null for no limit. */
export const mostOf = (what: string) =>
  z
    .int("Enter a whole number")
    .max(most, `At most ${grouped(most)} ${what}`)
    .nullable();
