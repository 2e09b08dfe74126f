import { UnreadNote } from "~/ui/unread-note";

interface Read {
  data: object | undefined;
  isError: boolean;
  refetch: () => unknown;
}

/** Shown above figures of which some are missing, because their read failed or, with `readEach`, a part of it. */
export function UnreadFigures({ reads }: { reads: Read[] }) {
  const unread = reads.filter(({ data, isError }) => isError || (data && Object.values(data).includes(null)));
  if (unread.length === 0) return null;
  return <UnreadNote onRetry={() => unread.map((read) => read.refetch())}>Some figures couldn't be read.</UnreadNote>;
}
