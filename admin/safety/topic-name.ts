/** The name of a topic for staff. Group conversations are all called "Main Chat", so they go by their group. */
export const topicName = ({
  title,
  forum_categories: group,
}: {
  title: string;
  forum_categories: { name: string } | null;
}) => (group ? `${group.name}: ${title}` : title);
