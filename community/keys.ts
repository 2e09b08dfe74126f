/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const communityKeys = {
  chatGroups: ["chat-groups"],
  groupInfo: ["chat-group-info"],
  groupInvite: ["chat-group-invite"],
  groupMembers: ["chat-group-members"],
  groupMembership: ["chat-group-membership"],
  groupThread: ["chat-group-thread"],
  unreadPosts: ["unread-posts"],
  forumCategories: ["forum-categories"],
  forumTopics: ["forum-topics-all"],
  forumMessages: ["forum-messages"],
  joinableGroups: ["joinable-groups"],
  publicGroups: ["public-groups"],
  forumBookmarks: ["forum-bookmarks"],
  forumPostBookmarks: ["forum-post-bookmarks"],
  seenChats: ["seen-chats"],
  dmInbox: ["dm-inbox"],
  dmThread: ["chat-thread"],
  dmBlock: ["dm-block"],
  muteStatus: ["mute-status"],
  liveStream: ["live-stream"],
  liveStreams: ["all-live-streams"],
  recommendedStreams: ["sidebar-live-streams"],
  recordedStreams: ["vod-streams"],
  scheduledStreams: ["scheduled-streams"],
  upcomingStreams: ["upcoming-streams"],
} as const;

/** Everything that looks different to somebody who has joined a group or channel, or is out of it. */
export const membershipReads = [
  communityKeys.chatGroups,
  communityKeys.groupInfo,
  communityKeys.groupMembers,
  communityKeys.groupMembership,
  communityKeys.groupThread,
];
