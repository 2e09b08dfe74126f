import { clockTime } from "~/ui/format/dates";
import { UnreadNote } from "~/ui/unread-note";

interface OutdatedNoteProps {
  query: { isRefetchError: boolean; dataUpdatedAt: number; refetch: () => unknown };
}

/** Above what looks current and isn't: it was read before, and couldn't be read again. */
export const OutdatedNote = ({ query }: OutdatedNoteProps) =>
  query.isRefetchError && (
    <UnreadNote onRetry={query.refetch}>
      The newest state couldn't be read. What stands here is from {clockTime(query.dataUpdatedAt)}.
    </UnreadNote>
  );
