/**
 * What follows the last dot of a file's name; the whole name when it has none. Signs that would end or change the
 * address of the stored file are left out.
 */
export const extensionOf = (fileName: string): string =>
  fileName.slice(fileName.lastIndexOf(".") + 1).replace(/[#?%\\]/g, "");

interface Storing {
  replace?: boolean;
  /** How long browsers may keep it; an hour unless told otherwise. */
  cacheSeconds?: number;
}

/**
 * Puts a file into a bucket, and gives its address there, which opens it when the bucket is public. A path in use is
 * refused unless the file may be replaced.
 */
export async function storeFile(
  bucket: string,
  path: string,
  file: Blob,
  { replace = false, cacheSeconds = 3600 }: Storing = {},
): Promise<string> {
  const { fileClient } = await import("./file-client");
  const files = fileClient().from(bucket);
  const { error } = await files.upload(path, file, { upsert: replace, cacheControl: String(cacheSeconds) });
  if (error) throw error;
  return files.getPublicUrl(path).data.publicUrl;
}
