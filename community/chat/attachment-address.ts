import { backendUrl } from "~/core/settings";

const folder = "/storage/v1/object/public/chat-attachments/";

/**
 * Where a message's picture or sound lies, whatever address our storage had when it was sent. Null for any other place:
 * a stranger's server would learn who reads the message, and when.
 */
export function attachmentAddress(stored: string | null): string | null {
  if (!stored || !URL.canParse(stored)) return null;
  const { pathname } = new URL(stored);
  return pathname.startsWith(folder) ? backendUrl + pathname : null;
}
