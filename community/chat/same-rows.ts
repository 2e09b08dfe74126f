import { replaceEqualDeep } from "@tanstack/react-query";

type Row = { id: string };

/**
 * For the `structuralSharing` of a thread's read: a message that hasn't changed stays the same object, and isn't drawn
 * anew. The cache itself compares by place, where every message is another one as soon as the oldest drops out.
 */
export function sameRows(before: unknown, now: unknown): unknown {
  const known = new Map((before as Row[] | undefined)?.map((row) => [row.id, row]));
  return (now as Row[]).map((row) => replaceEqualDeep(known.get(row.id), row));
}
