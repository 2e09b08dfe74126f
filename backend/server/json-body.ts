import type { z } from "zod";
import { Refusal } from "./http";

/** The JSON that a request carries, in the given shape. A call without a body counts as {}. */
export async function jsonBody<T>(request: Request, shape: z.ZodType<T>): Promise<T> {
  const text = await request.text();
  let value: unknown;
  try {
    value = text ? JSON.parse(text) : {};
  } catch {
    throw new Refusal(400, "The body is not valid JSON", "bad_json");
  }
  // The database keeps no NUL character in a text.
  if (text.includes("\\u0000")) throw new Refusal(400, "The body holds a NUL character", "bad_json");
  return inShape(value, shape);
}

/** Outside data in the shape that the code relies on. */
export function inShape<T>(value: unknown, shape: z.ZodType<T>): T {
  const read = shape.safeParse(value);
  if (read.success) return read.data;
  const [issue] = read.error.issues;
  // Rules about the content carry sentences for the user; a wrong type is the page's own mistake.
  const field = issue?.code === "invalid_type" ? `${issue.path.join(".") || "body"}: ` : "";
  throw new Refusal(400, `${field}${issue?.message}`, "validation_failed");
}
