import { createContext, use } from "react";

interface LiveChatControls {
  openChat: () => void;
}

export const LiveChatContext = createContext<LiveChatControls | null>(null);

/** For what stands on a page with a support chat. */
export function useLiveChatControls(): LiveChatControls {
  const controls = use(LiveChatContext);
  if (!controls) throw new Error("useLiveChatControls must be used within LiveChatWidget");
  return controls;
}
