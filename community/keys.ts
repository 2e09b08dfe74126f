/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const communityKeys = {
  chatGroups: ["chat-groups"],
  dmInbox: ["dm-inbox"],
} as const;
