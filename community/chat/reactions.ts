/**
 * Turns flat reaction rows into one summary for each pair of message and emoji, then sorts the
 * summaries within each message. A message without reactions has no entry in the result.
 */
export interface ReactionSummary {
  emoji: string;
  count: number;
  byMe: boolean;
  userIds: string[];
}

export interface Reaction {
  id: string;
  message_id: string;
  user_id: string;
  emoji: string;
}

/** The reactions to each message, the most frequent first. */
export function groupReactions(rows: Reaction[], userId: string | undefined): Record<string, ReactionSummary[]> {
  const grouped: Record<string, ReactionSummary[]> = {};
  for (const { message_id, user_id, emoji } of rows) {
    grouped[message_id] ??= [];
    const summaries = grouped[message_id];
    let summary = summaries.find((one) => one.emoji === emoji);
    if (!summary) {
      summary = { emoji, count: 0, byMe: false, userIds: [] };
      summaries.push(summary);
    }
    summary.count += 1;
    summary.userIds.push(user_id);
    // Once true it stays true. Without a user `userId` is undefined and matches no row.
    summary.byMe ||= user_id === userId;
  }
  // The sort is stable, so emojis with equal counts stay in the order in which the rows first
  // brought them.
  for (const summaries of Object.values(grouped)) summaries.sort((one, other) => other.count - one.count);
  return grouped;
}
