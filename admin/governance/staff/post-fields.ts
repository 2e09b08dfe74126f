import { z } from "zod";

const line = z
  .string()
  .trim()
  .transform((text) => text || null);

/** The fields about a member's post that both dialogs have beside the role. */
export const postFields = { job_title: line, department: line };
