import type { z } from "zod";
import { bounds } from "./bounds";
import { Refusal } from "./http";
import { refuseTooDeep } from "./nesting";
import { inOwnTurn } from "./turns";

/** NUL and halves of characters, as JSON writes them: the database keeps neither in a text. */
const unkept = /\\u(0000|d)/;

/**
 * Refuses lists that are longer than any page sends. To check their entries would take a hundred times as long as
 * reading them.
 */
export function refuseLongLists(value: unknown): void {
  if (typeof value !== "object" || value === null) return;
  if (Array.isArray(value) && value.length > bounds.parameters) {
    throw new Refusal(400, `A list in the body is longer than ${bounds.parameters}`, "too_large");
  }
  for (const part of Object.values(value)) refuseLongLists(part);
}

function read(text: string): unknown {
  refuseTooDeep(text);
  try {
    return text ? JSON.parse(text) : {};
  } catch {
    throw new Refusal(400, "The body is not valid JSON", "bad_json");
  }
}

/** The JSON that a request carries, in the given shape. A call without a body counts as {}. */
export async function jsonBody<T>(request: Request, shape: z.ZodType<T>): Promise<T> {
  const text = await request.text();
  return inOwnTurn(() => {
    const value = read(text);
    refuseLongLists(value);
    // With a reviver, a long body would take ten times as long to read.
    if (unkept.test(JSON.stringify(value).replaceAll("\\\\", ""))) {
      throw new Refusal(400, "The body holds a character that can't be stored", "bad_json");
    }
    return inShape(value, shape);
  });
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
