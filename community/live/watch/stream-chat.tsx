/*
 * Shows the chat panel beside the stream or in a drawer over the page, while the caller keeps the
 * open state. Both places get the same panel, whose body is a fixed text that depends on isLive.
 */
import { MessageSquare, X } from "lucide-react";
import { late, useLate } from "~/core/late";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { Soon } from "~/ui/soon";

const drawer = late(() => import("./chat-drawer").then(({ ChatDrawer }) => ChatDrawer));

interface StreamChatProps {
  isLive: boolean;
  isOpen: boolean;
  /** Wide screens have room for it beside the stream; elsewhere it covers the page. */
  isBeside: boolean;
  onClose: () => void;
}

export function StreamChat({ isLive, isOpen, isBeside, onClose }: StreamChatProps) {
  // The drawer's script is wanted only where the panel doesn't stand beside the stream. Until it
  // is there, nothing is rendered.
  const { data: ChatDrawer } = useLate(drawer, !isBeside);
  const panel = (
    <>
      <div className="flex items-center justify-between border-b py-2 pr-2 pl-3">
        <h2 className="text-sm font-semibold">Stream Chat</h2>
        <Button variant="ghost" size="icon" aria-label="Close chat" onClick={onClose}>
          <X aria-hidden />
        </Button>
      </div>
      <div className="flex flex-1 flex-col items-center justify-center gap-2 p-6 text-center text-xs text-muted-foreground">
        <MessageSquare aria-hidden className="size-8 opacity-50" />
        {isLive ? "Chat messages will appear here" : "Chat is only available during live streams"}
        <Soon />
      </div>
    </>
  );

  if (isBeside) {
    // A closed panel stays mounted at no width, so that the change can be animated, and inert
    // keeps its button out of the tab order. The inner div keeps its full width, so its content is
    // cut off instead of squeezed.
    return (
      <aside
        aria-label="Stream chat"
        inert={!isOpen}
        className={cn("shrink-0 overflow-hidden transition-[width] duration-300", isOpen ? "w-80" : "w-0")}
      >
        <div className="flex h-full w-80 flex-col border-l">{panel}</div>
      </aside>
    );
  }
  return (
    ChatDrawer && (
      <ChatDrawer isOpen={isOpen} onClose={onClose}>
        {panel}
      </ChatDrawer>
    )
  );
}
