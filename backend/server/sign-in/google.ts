import { createHash, createPublicKey, verify } from "node:crypto";
import { Refusal } from "../http";
import type { Settings } from "../settings";
import { googleKey } from "./google-keys";

export interface GoogleAccount {
  id: string;
  email: string;
  name?: string;
  picture?: string;
}

const issuers = ["https://accounts.google.com", "accounts.google.com"];

const decode = (part: string) => JSON.parse(Buffer.from(part, "base64url").toString("utf8"));

async function signedClaims(token: string, keys: string) {
  const [head = "", body = "", signature = ""] = token.split(".");
  const { alg, kid } = decode(head);
  // The token's own word for the algorithm is only compared, never followed.
  const key = alg === "RS256" && (await googleKey(keys, kid));
  if (!key) return null;
  const isSigned = verify(
    "RSA-SHA256",
    Buffer.from(`${head}.${body}`),
    createPublicKey({ key, format: "jwk" }),
    Buffer.from(signature, "base64url"),
  );
  return isSigned ? decode(body) : null;
}

/** The account that an identity token of Google vouches for. The token holds the digest of the page's nonce. */
export async function googleAccount(token: string, nonce: string, settings: Settings): Promise<GoogleAccount> {
  const { googleClientId, googleKeys } = settings;
  if (!googleClientId || !googleKeys) {
    throw new Refusal(400, "Sign-in with Google is not available", "provider_disabled");
  }
  const refused = new Refusal(400, "Google's token could not be verified", "bad_jwt");
  let claims: Awaited<ReturnType<typeof signedClaims>>;
  try {
    claims = await signedClaims(token, googleKeys);
  } catch (error) {
    throw error instanceof Refusal ? error : refused;
  }
  const isValid =
    claims &&
    issuers.includes(claims.iss) &&
    claims.aud === googleClientId &&
    claims.exp * 1000 > Date.now() &&
    claims.nonce === createHash("sha256").update(nonce).digest("hex") &&
    claims.email_verified === true &&
    typeof claims.sub === "string" &&
    typeof claims.email === "string";
  if (!isValid) throw refused;
  return { id: claims.sub, email: claims.email.toLowerCase(), name: claims.name, picture: claims.picture };
}
