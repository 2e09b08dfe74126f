/*
 * Draws the top bar of the chat panel and reports what is pressed there through its callbacks. It
 * keeps no state: isTransferred alone switches the icon, both lines of text and the menu between
 * assistant and staff.
 */
import { Bot, Ellipsis, Headset, Trash2, UserCheck, X } from "lucide-react";
import { Button } from "~/ui/button";
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from "~/ui/dropdown-menu";

interface ChatPanelHeaderProps {
  /**
   * SupportConversation sets this before its request for a representative is answered, and takes
   * it back if none is found. The bar can therefore change to "Live Support" and return to the
   * assistant within one answer.
   */
  isTransferred: boolean;
  /**
   * Can be called only while isTransferred is false, since the menu leaves out the entry and its
   * separator afterwards.
   */
  onAskForHuman: () => void;
  onClear: () => void;
  onClose: () => void;
}

export function ChatPanelHeader({ isTransferred, onAskForHuman, onClear, onClose }: ChatPanelHeaderProps) {
  // The capital letter is needed, because JSX takes a lower-case tag for an HTML element.
  const Icon = isTransferred ? UserCheck : Bot;
  return (
    <header className="flex items-center gap-2 border-b bg-card px-3 py-2.5">
      <span aria-hidden className="relative flex size-9 items-center justify-center rounded-full brand-tint">
        <Icon className="size-4.5" />
        <span className="absolute right-0 bottom-0 size-2.5 rounded-full border-2 border-card bg-buy" />
      </span>
      <div className="min-w-0 flex-1">
        <p className="truncate text-sm font-semibold text-foreground">
          {isTransferred ? "Live Support" : "Vornacle Assistant"}
        </p>
        <p className="text-xs text-muted-foreground">
          {isTransferred ? "Connected to admin" : "AI powered • Usually replies instantly"}
        </p>
      </div>
      <DropdownMenu>
        <DropdownMenuTrigger asChild>
          <Button variant="ghost" size="icon" aria-label="More options">
            <Ellipsis aria-hidden />
          </Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end">
          {!isTransferred && (
            <>
              <DropdownMenuItem onSelect={onAskForHuman}>
                <Headset aria-hidden />
                Talk to a human
              </DropdownMenuItem>
              <DropdownMenuSeparator />
            </>
          )}
          <DropdownMenuItem onSelect={onClear}>
            <Trash2 aria-hidden />
            Clear chat
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      <Button variant="ghost" size="icon" aria-label="Close chat" onClick={onClose}>
        <X aria-hidden />
      </Button>
    </header>
  );
}
