import { Reply } from "lucide-react";
import { late } from "~/core/late";
import { LateMenu } from "~/core/late-menu";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { MessageMenuButton, ReactionButton } from "./message-buttons";
import type { MessageReportReason } from "./report-reasons";

const menus = late(() => import("./message-menus"));

/** Where the buttons lie: beside the bubble or, on a narrow screen, over its corner. */
const room = "pointer-events-none absolute z-1 flex max-sm:-top-8 max-sm:bottom-0 sm:inset-y-0 sm:items-center";

/**
 * `sticky` keeps the buttons in sight beside a message that is higher than the screen. While they are invisible they
 * can't be pressed.
 */
const look =
  "sticky top-1 bottom-1 flex h-fit opacity-0 transition-opacity group-focus-within/message:pointer-events-auto group-focus-within/message:opacity-100 group-hover/message:pointer-events-auto group-hover/message:opacity-100 has-aria-expanded:opacity-100 max-sm:rounded-full max-sm:border max-sm:bg-card max-sm:[&_button]:size-9 sm:px-1";

interface MessageBarProps {
  isMine: boolean;
  onReact: (emoji: string) => void;
  onReply: () => void;
  onEdit: () => void;
  onDelete: () => void;
  onReport: (reason: MessageReportReason) => void;
}

/** The buttons of a message, which are shown while somebody points at it or has the focus there. */
export const MessageBar = ({ isMine, onReact, onReply, ...actions }: MessageBarProps) => (
  <div className={cn(room, isMine ? "max-sm:right-1 sm:right-full" : "max-sm:left-1 sm:left-full")}>
    <div className={look}>
      <LateMenu script={menus} button={(button) => <ReactionButton {...button} aria-haspopup="dialog" />}>
        {({ ReactionPicker }) => <ReactionPicker align={isMine ? "right" : "left"} onPick={onReact} />}
      </LateMenu>
      <Button variant="ghost" size="icon-sm" aria-label="Reply" onClick={onReply}>
        <Reply aria-hidden />
      </Button>
      <LateMenu script={menus} button={(button) => <MessageMenuButton {...button} />}>
        {({ MessageMenu }) => <MessageMenu isMine={isMine} {...actions} />}
      </LateMenu>
    </div>
  </div>
);
