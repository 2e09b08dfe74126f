import type { z } from "zod";
import { Refusal } from "./http";
import { refuseTooDeep } from "./nesting";

/** NUL and halves of characters, as JSON writes them: the database keeps neither in a text. */
const unkept = /\\u(0000|d)/;

/** The JSON that a request carries, in the given shape. A call without a body counts as {}. */
export async function jsonBody<T>(request: Request, shape: z.ZodType<T>): Promise<T> {
  const text = await request.text();
  refuseTooDeep(text);
  let value: unknown;
  let written: string;
  try {
    value = text ? JSON.parse(text) : {};
    written = JSON.stringify(value); // with a reviver, a long body would take ten times as long
  } catch {
    throw new Refusal(400, "The body is not valid JSON", "bad_json");
  }
  if (unkept.test(written.replaceAll("\\\\", ""))) {
    throw new Refusal(400, "The body holds a character that can't be stored", "bad_json");
  }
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
