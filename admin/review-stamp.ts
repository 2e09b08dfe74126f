import { storedSession } from "~/core/backend/session-store";

/** Who decides, and when: stands in every row that staff review. */
export const reviewStamp = () => ({
  reviewed_at: new Date().toISOString(),
  reviewed_by: storedSession()?.user.id,
});
