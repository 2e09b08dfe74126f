import { storedSession } from "~/core/backend/session-store";

/**
 * Names the member of staff who decides. The database writes that and the time into the row by itself. It is sent all
 * the same, to recognise one's own decision when the answer got lost, and because it tells the review of a flagged item
 * from an approval of several.
 */
export const reviewStamp = () => ({ reviewed_by: storedSession()?.user.id });
