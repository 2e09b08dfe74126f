import { backendUrl } from "~/core/settings";

/**
 * Where a file of a bucket lies, whatever address our storage had when it was uploaded. Null for any other place: a
 * stranger's server would learn who opens it, and when.
 */
export function fileAddress(bucket: string, stored: string | null): string | null {
  if (!stored || !URL.canParse(stored)) return null;
  const { pathname } = new URL(stored);
  const at = pathname.indexOf(`/storage/v1/object/public/${bucket}/`); // behind the path of a backend that has one
  return at < 0 ? null : backendUrl + pathname.slice(at);
}
