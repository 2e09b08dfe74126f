/** What the error panel says where the stored profile can't be read. */
export const unreadProfile = {
  title: "Couldn't load your profile",
  description: "Nothing in it has changed. Try again in a moment.",
};
