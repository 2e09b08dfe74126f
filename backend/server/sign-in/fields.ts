import { z } from "zod";

export const emailAddress = z
  .string()
  .trim()
  .toLowerCase()
  .max(255, { abort: true }) // the pattern takes minutes for a long text
  // None that a reader's mail program would take for a web address.
  .regex(/^[^\s@:/]+@[^\s@:/]+\.[^\s@:/]+$/, "Please enter a valid email address");

export const newPassword = z
  .string()
  .min(8, "Password must be at least 8 characters")
  .max(1000, "Password is too long");

/** What a page tells about a new user, such as full_name and username. */
export const metadata = z
  .record(z.string(), z.unknown())
  .nullish()
  .transform((data) => data ?? {})
  .refine(({ full_name }) => typeof full_name !== "string" || full_name.length <= 300, "Name is too long");
