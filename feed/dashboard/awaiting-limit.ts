/** How many of the awaiting signals the dashboard reads and shows. */
export const awaitingLimit = 6;
