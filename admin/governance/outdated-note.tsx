import { clockTime } from "~/ui/format/dates";
import { UnreadNote } from "~/ui/unread-note";

interface OutdatedNoteProps {
  query: { isRefetchError: boolean; dataUpdatedAt: number; refetch: () => unknown };
}

/** Shown above figures that look current, but were read some time ago and couldn't be read again. */
export const OutdatedNote = ({ query }: OutdatedNoteProps) =>
  query.isRefetchError && (
    <UnreadNote onRetry={query.refetch}>
      The newest state couldn't be read. What stands here is from {clockTime(query.dataUpdatedAt)}.
    </UnreadNote>
  );
