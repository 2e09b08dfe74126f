import { getBackendClient } from "~/core/backend/client";

/** 2 MiB. */
export const mostPictureBytes = 2_097_152;

/** The file chosen in an input. The input forgets it, so that the same file can be chosen again. */
export function takeFile(input: HTMLInputElement): File | undefined {
  const file = input.files?.[0];
  input.value = "";
  return file;
}

/** What follows the last dot of a file's name; the whole name when it has none. */
export const extensionOf = (fileName: string): string => fileName.slice(fileName.lastIndexOf(".") + 1);

/** Puts a picture into the public bucket and gives its address there. */
export async function uploadPicture(path: string, file: File, options: { upsert: boolean }): Promise<string> {
  const bucket = getBackendClient().storage.from("avatars");
  const { error } = await bucket.upload(path, file, options);
  if (error) throw error;
  return bucket.getPublicUrl(path).data.publicUrl;
}
