import { createHmac, timingSafeEqual } from "node:crypto";
import { type Caller, service, visitor } from "./database";

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString("base64url");

/** The role that a token claims, whether it is true or not. */
function claimedRole(token: string): unknown {
  try {
    return JSON.parse(Buffer.from(token.split(".")[1] ?? "", "base64url").toString("utf8")).role;
  } catch {
    return undefined;
  }
}

/** A token that is expired, forged or unreadable. */
export class BadToken extends Error {}

export const hasExpired = ({ exp }: Record<string, unknown>): boolean =>
  typeof exp === "number" && exp * 1000 <= Date.now();

/** Signs and reads the backend's tokens: access tokens, the service key and signed file addresses. */
export class Tokens {
  constructor(private readonly secret: string) {}

  sign(claims: Record<string, unknown>): string {
    const body = `${encode({ alg: "HS256", typ: "JWT" })}.${encode(claims)}`;
    return `${body}.${this.signature(body)}`;
  }

  read(token: string): Record<string, unknown> {
    const [head, body, signature, ...rest] = token.split(".");
    const expected = Buffer.from(this.signature(`${head}.${body}`));
    const given = Buffer.from(signature ?? "");
    if (!body || rest.length > 0 || given.length !== expected.length || !timingSafeEqual(given, expected)) {
      throw new BadToken("Invalid token");
    }
    const claims = JSON.parse(Buffer.from(body, "base64url").toString("utf8"));
    if (hasExpired(claims)) throw new BadToken("Token has expired");
    return claims;
  }

  /**
   * Whom a bearer token stands for. Pages without a session send the public key instead, which can be any text that
   * claims no user.
   */
  caller(bearer: string | null, publicKey: string): Caller {
    if (!bearer || (bearer === publicKey && [undefined, "anon"].includes(claimedRole(bearer) as string))) {
      return visitor;
    }
    const claims = this.read(bearer);
    if (claims.role === "service_role") return service;
    if (claims.role === "authenticated" && typeof claims.sub === "string") return { role: "authenticated", claims };
    if (claims.role === "anon") return visitor;
    throw new BadToken("Invalid token");
  }

  private signature(body: string): string {
    return createHmac("sha256", this.secret).update(body).digest("base64url");
  }
}

/** The text behind "Bearer", or null. */
export const bearerOf = (headers: Headers): string | null =>
  headers.get("authorization")?.match(/^Bearer\s+(\S+)$/i)?.[1] ?? null;

/** Who sends a request. */
export const callerOf = ({ headers }: Request, { tokens, keys }: { tokens: Tokens; keys: { anon: string } }): Caller =>
  tokens.caller(bearerOf(headers), headers.get("apikey") ?? keys.anon);
