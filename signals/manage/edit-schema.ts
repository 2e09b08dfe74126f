import { z } from "zod";
import { areLevelsInOrder, disorder, levelFields, optionalPrice, requiredPrice } from "../level-schema";

/** What a provider may change while a signal waits. Its stop loss may be taken away, its entry not. */
export const editSchema = z
  .object({ ...levelFields, entry_price: requiredPrice("Entry price"), stop_loss: optionalPrice("Stop loss") })
  .refine(areLevelsInOrder, disorder);
