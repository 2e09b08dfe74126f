import { z } from "zod";
import { grouped } from "~/ui/format/counts";

/** More can't be stored. */
const most = 2_147_483_647;

/** How often something can be used; null for as often as people like. */
export const maxUses = z
  .int("Enter a whole number")
  .max(most, `At most ${grouped(most)} uses`)
  .nullable();
