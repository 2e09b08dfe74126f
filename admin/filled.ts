import { z } from "zod";

/** A text that isn't blank, kept as it was typed. */
export const filled = (message: string) => z.string().refine((text) => text.trim() !== "", message);
