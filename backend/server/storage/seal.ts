import { createCipheriv, createDecipheriv, randomBytes, scryptSync } from "node:crypto";

const algorithm = "aes-256-gcm";
const nonceBytes = 12;
const tagBytes = 16;

/** The key that the setting stands for, be it random or a sentence. */
export const keyFrom = (setting: string): Buffer => scryptSync(setting, "private files", 32);

/** Seals a file while it arrives: first come random bytes, last some that tell whether anybody has changed it. */
export function startSeal(key: Buffer) {
  const nonce = randomBytes(nonceBytes);
  const cipher = createCipheriv(algorithm, key, nonce);
  return {
    head: nonce,
    add: (bytes: Buffer): Buffer => cipher.update(bytes),
    end: (): Buffer => Buffer.concat([cipher.final(), cipher.getAuthTag()]),
  };
}

/** The content of a sealed file. Another key, or a changed file, is an error. */
export function openSeal(sealed: Buffer, key: Buffer | null): Buffer {
  if (!key) throw new Error("The file is sealed, and FILES_KEY is not set");
  const decipher = createDecipheriv(algorithm, key, sealed.subarray(0, nonceBytes));
  decipher.setAuthTag(sealed.subarray(-tagBytes));
  return Buffer.concat([decipher.update(sealed.subarray(nonceBytes, -tagBytes)), decipher.final()]);
}
