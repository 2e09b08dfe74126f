/*
 * Checks a chosen file, stores it under the user's id and gives back its address and kind. Every
 * failure ends the same way, with a message to the user and null, so callers need no catch of
 * their own.
 */
import { useState } from "react";
import { extensionOf, storeFile } from "~/core/backend/store-file";
import { newId } from "~/core/new-id";
import { say } from "~/core/say";
import { useAuth } from "~/core/session/use-auth";

/**
 * 10 × 1024 × 1024 bytes. A file of exactly this size still passes.
 */
const mostBytes = 10_485_760;

export const pictureTypes = ["image/jpeg", "image/png", "image/webp", "image/gif"];
const soundTypes = ["audio/webm", "audio/mpeg", "audio/mp4", "audio/ogg"];

export interface Attachment {
  url: string;
  kind: "image" | "audio";
}

/**
 * Goes by the type that the browser reports, not by the file's name. An empty or unlisted type
 * gives null.
 */
const kindOf = (file: File): Attachment["kind"] | null =>
  pictureTypes.includes(file.type) ? "image" : soundTypes.includes(file.type) ? "audio" : null;

/** Uploads a file for a chat. When something is wrong with the file the user is told, and the result is null. */
export function useChatAttachmentUpload() {
  const userId = useAuth().user?.id;
  const [uploading, setUploading] = useState(false);

  async function upload(file: File): Promise<Attachment | null> {
    const kind = kindOf(file);
    // Only the first fault is told, in this order: no user, size, type.
    const fault = !userId
      ? "Sign in to send attachments"
      : file.size > mostBytes
        ? "File is too large (max 10 MB)"
        : kind === null && "Unsupported file type";
    if (fault || !kind) {
      say("error", fault || "Unsupported file type");
      return null;
    }
    setUploading(true);
    try {
      // Where the name yields no extension, the kind supplies one.
      const extension = extensionOf(file.name).toLowerCase() || (kind === "image" ? "jpg" : "webm");
      // The `await` has to stay inside the `try`: without it a rejected upload would pass by the
      // `catch`, and `uploading` would be reset too early.
      return { url: await storeFile("chat-attachments", `${userId}/${newId()}.${extension}`, file), kind };
    } catch (error) {
      say("error", (error as Error).message || "Upload failed");
      return null;
    } finally {
      setUploading(false);
    }
  }
  return { upload, uploading };
}
