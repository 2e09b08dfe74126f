import { UnreadNote } from "~/ui/unread-note";

interface Read {
  data: object | undefined;
  isError: boolean;
  refetch: () => unknown;
}

/** Above figures of which some are missing: their read failed, or a part of it, as `readEach` gives it. */
export function UnreadFigures({ reads }: { reads: Read[] }) {
  const unread = reads.filter(({ data, isError }) => isError || (data && Object.values(data).includes(null)));
  if (unread.length === 0) return null;
  return <UnreadNote onRetry={() => unread.map((read) => read.refetch())}>Some figures couldn't be read.</UnreadNote>;
}
