/*
 * Draws the top of a thread: the way back, the person with their status, and the menu. It keeps no
 * state; what it shows and the handlers it passes to the menu come from the props of the thread.
 */
import { ChatHeader } from "~/community/chat/chat-header";
import { ChatMenuButton } from "~/community/chat/chat-menu-button";
import { late } from "~/core/late";
import { LateMenu } from "~/core/late-menu";
import type { Address } from "~/core/locale/addresses";
import { Badge } from "~/ui/badge";
import { timeAgo } from "~/ui/format/dates";
import { personName } from "../people";
import { PersonAvatar } from "../person-avatar";

/**
 * Imported dynamically, so that the menu and its confirmation dialog can load apart from the
 * header.
 */
const conversationMenu = late(() => import("./conversation-menu").then((file) => file.ConversationMenu));

interface DmThreadHeaderProps {
  fullName: string | null;
  username: string | null;
  avatarUrl: string | null;
  userId: string;
  isOnline: boolean;
  lastSeenAt: string | null;
  isTyping: boolean;
  isMuted: boolean;
  iBlockedThem: boolean;
  backHref: Address;
  onMute: () => void;
  onUnmute: () => void;
  onBlock: () => void;
  onUnblock: () => void;
}

/**
 * The order sets what wins: somebody who types reads "typing…" even if `isOnline` is still false,
 * and the last visit is told only of somebody who is neither typing nor online.
 */
function statusLine({ isTyping, isOnline, lastSeenAt }: DmThreadHeaderProps): string {
  if (isTyping) return "typing…";
  if (isOnline) return "Online";
  return lastSeenAt ? `Last seen ${timeAgo(lastSeenAt)}` : "Offline";
}

/**
 * The props stay in one object because the menu gets them by a spread, so the mute and block props
 * must bear the same names in both components. `name` is added to them, since the header only
 * receives the full name and the username.
 */
export function DmThreadHeader(props: DmThreadHeaderProps) {
  const name = personName({ full_name: props.fullName, username: props.username });
  return (
    <ChatHeader
      back={{ href: props.backHref, label: "Back to inbox" }}
      href={`/u/${props.userId}`}
      avatar={<PersonAvatar name={name} picture={props.avatarUrl} isOnline={props.isOnline} />}
      name={
        <>
          <span className="truncate">{name}</span>
          {props.iBlockedThem && <Badge variant="sell">Blocked</Badge>}
        </>
      }
      line={statusLine(props)}
      menu={
        <LateMenu
          script={conversationMenu}
          button={(button) => <ChatMenuButton aria-label="Conversation actions" {...button} />}
        >
          {(ConversationMenu) => <ConversationMenu {...props} name={name} />}
        </LateMenu>
      }
    />
  );
}
