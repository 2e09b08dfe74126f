export const executionStatuses = ["followed_exactly", "modified", "ignored", "manual"] as const;

/** How somebody executed a signal. */
export type ExecutionStatus = (typeof executionStatuses)[number];
