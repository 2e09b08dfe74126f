import { createHash, randomBytes } from "node:crypto";

export const digestOf = (secret: string): string => createHash("sha256").update(secret).digest("hex");

/** A text nobody can guess for the user's hands, and the digest that the database keeps in its place. */
export function newSecret(): { secret: string; digest: string } {
  const secret = randomBytes(32).toString("base64url");
  return { secret, digest: digestOf(secret) };
}
