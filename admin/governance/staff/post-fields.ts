import { z } from "zod";

const line = z
  .string()
  .trim()
  .transform((text) => text || null);

/** What both dialogs ask of a member's post, beside the role. */
export const postFields = { job_title: line, department: line };
