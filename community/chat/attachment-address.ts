import { fileAddress } from "~/core/backend/file-address";

/** Where a message's picture or sound lies. */
export const attachmentAddress = (stored: string | null): string | null => fileAddress("chat-attachments", stored);
