interface Post {
  topic_id: string;
  created_at: string;
}

interface ReadMark {
  convo_id: string;
  last_read_at: string | null;
}

/** How many posts of others came after the last visit to each conversation. */
export function countUnread(posts: Post[], marks: ReadMark[]): Map<string, number> {
  const read = new Map(marks.map((mark) => [mark.convo_id, Date.parse(mark.last_read_at ?? "") || 0]));
  const counts = new Map<string, number>();
  for (const { topic_id, created_at } of posts) {
    if (Date.parse(created_at) <= (read.get(topic_id) ?? 0)) continue;
    counts.set(topic_id, (counts.get(topic_id) ?? 0) + 1);
  }
  return counts;
}
