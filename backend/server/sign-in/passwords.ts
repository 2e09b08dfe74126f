import { randomBytes, type ScryptOptions, scrypt, timingSafeEqual } from "node:crypto";
import { promisify } from "node:util";
import { Turns } from "../turns";

const scryptOf = promisify<string, Buffer, number, ScryptOptions, Buffer>(scrypt);
const cost = { N: 16_384, r: 8, p: 1 };
const keyLength = 32;

/** Node has four threads for work beside its main one, such as this and reading files. */
const hashing = new Turns(4);
const derive = (password: string, salt: Buffer): Promise<Buffer> =>
  hashing.take(() => scryptOf(password, salt, keyLength, cost));

const nobodys = `scrypt$${"A".repeat(22)}$${"A".repeat(43)}`;

/** Without a stored password the work is done all the same, so that the time tells nobody who has an account. */
export async function passwordMatches(password: string, stored: string | null): Promise<boolean> {
  const [, salt = "", key = ""] = (stored ?? nobodys).split("$");
  const given = await derive(password, Buffer.from(salt, "base64url"));
  return timingSafeEqual(given, Buffer.from(key, "base64url")) && stored !== null;
}

/**
 * Hashes a password. If it is the one behind the hash `known`, that hash is answered again. Both cases take some 100
 * ms, so that the time tells nothing: never call it inside a transaction.
 */
export async function hashPassword(password: string, known: string | null = null): Promise<string> {
  const salt = randomBytes(16);
  const key = await derive(password, salt);
  const isKnown = await passwordMatches(password, known);
  return known && isKnown ? known : `scrypt$${salt.toString("base64url")}$${key.toString("base64url")}`;
}
