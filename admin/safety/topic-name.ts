/** A group's conversation is called "Main Chat", like all others: only its group tells which it is. */
export const topicName = ({
  title,
  forum_categories: group,
}: {
  title: string;
  forum_categories: { name: string } | null;
}) => (group ? `${group.name}: ${title}` : title);
