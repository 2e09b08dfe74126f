import { createHash, createPublicKey, type JsonWebKey, verify } from "node:crypto";
import { Refusal } from "../http";
import type { Settings } from "../settings";

export interface GoogleAccount {
  id: string;
  email: string;
  name?: string;
  picture?: string;
}

const issuers = ["https://accounts.google.com", "accounts.google.com"];

const decode = (part: string) => JSON.parse(Buffer.from(part, "base64url").toString("utf8"));

function signedClaims(token: string, keySet: string) {
  const [head = "", body = "", signature = ""] = token.split(".");
  const { alg, kid } = decode(head);
  const keys: (JsonWebKey & { kid?: string })[] = JSON.parse(keySet).keys;
  const key = keys.find((candidate) => candidate.kid === kid);
  // The token's own word for the algorithm is only compared, never followed.
  if (alg !== "RS256" || !key) return null;
  const isSigned = verify(
    "RSA-SHA256",
    Buffer.from(`${head}.${body}`),
    createPublicKey({ key, format: "jwk" }),
    Buffer.from(signature, "base64url"),
  );
  return isSigned ? decode(body) : null;
}

/** The account that an identity token of Google vouches for. The token holds the digest of the page's nonce. */
export function googleAccount(token: string, nonce: string, settings: Settings): GoogleAccount {
  const { googleClientId, googleKeys } = settings;
  if (!googleClientId || !googleKeys) {
    throw new Refusal(400, "Sign-in with Google is not available", "provider_disabled");
  }
  const refused = new Refusal(400, "Google's token could not be verified", "bad_jwt");
  let claims: ReturnType<typeof signedClaims>;
  try {
    claims = signedClaims(token, googleKeys);
  } catch {
    throw refused;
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
