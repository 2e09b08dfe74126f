import { storedSession } from "~/core/backend/session-store";

/**
 * Who decides. The database writes that and the time into the row, whatever is sent; sent along, it tells one's own decision
 * from a colleague's same one when the answer got lost, and the review of something flagged from an approval with others.
 */
export const reviewStamp = () => ({ reviewed_by: storedSession()?.user.id });
