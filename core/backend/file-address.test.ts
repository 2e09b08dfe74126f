/*
 * Checks that a stored file address is moved to the present backend whatever host or path prefix
 * it had, and that other addresses give null.
 */
import { expect, it } from "vitest";
import { fileAddress } from "./file-address";

const ours = "http://localhost:4401/storage/v1/object/public/chat-attachments/someone/cat.png";

// Parsing resolves the dots before the bucket is looked for: that path becomes /storage/seen.png,
// which no longer holds the bucket's folder.
it.each([
  [ours, ours],
  ["https://files.before.test/storage/v1/object/public/chat-attachments/someone/cat.png", ours],
  ["https://before.test/backend/storage/v1/object/public/chat-attachments/someone/cat.png", ours],
  ["https://evil.test/seen.png?by=you", null],
  ["http://localhost:4401/storage/v1/object/public/chat-attachments/../../../../seen.png", null],
  ["javascript:alert(1)", null],
  ["cat.png", null],
  [null, null],
])("takes a file at %s from %s", (stored, address) => expect(fileAddress("chat-attachments", stored)).toBe(address));
