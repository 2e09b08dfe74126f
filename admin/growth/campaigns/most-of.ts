import { z } from "zod";
import { grouped } from "~/ui/format/counts";

/** More can't be stored. */
const most = 2_147_483_647;

/** How many there can be at most, such as "uses"; null for as many as people like. */
export const mostOf = (what: string) =>
  z
    .int("Enter a whole number")
    .max(most, `At most ${grouped(most)} ${what}`)
    .nullable();
