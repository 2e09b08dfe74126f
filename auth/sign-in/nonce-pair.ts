interface NoncePair {
  /** Sent to our backend. */
  nonce: string;
  /** Sent to Google, which puts it into the token. Whoever steals the token can't use it without the nonce. */
  hashedNonce: string;
}

export async function createNoncePair(): Promise<NoncePair> {
  const nonce = btoa(String.fromCharCode(...crypto.getRandomValues(new Uint8Array(32))));
  const digest = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(nonce));
  const hashedNonce = Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, "0")).join("");
  return { nonce, hashedNonce };
}
