/*
 * Wraps a page, gives it openChat through a context, and lays a round button over its corner that
 * does the same. The first opening asks for the panels, which come in a chunk of their own; until
 * they are there the button shows a spinner, or an error panel offers another try. A signed-in
 * user then gets SupportChat, which stays mounted while closed and starts afresh for another user.
 * Anybody else gets SignInPanel, mounted only while open.
 */
import { MessageCircle } from "lucide-react";
import { type ReactNode, useMemo, useRef, useState } from "react";
import { late, useLate } from "~/core/late";
import { useAuth } from "~/core/session/use-auth";
import { cn } from "~/ui/cn";
import { ErrorPanel } from "~/ui/error-panel";
import { Spinner } from "~/ui/spinner";
import { chatCorner } from "./chat-corner";
import { LiveChatContext } from "./use-live-chat-controls";

/**
 * Pointing at the button or focusing it already fetches this, so the panels may be there by the
 * time of the click.
 */
const panels = late(() => import("./chat-panels"));

/** Puts a support chat over the corner of a page, which can open it, too. */
export function LiveChatWidget({ children }: { children: ReactNode }) {
  const { user, loading } = useAuth();
  const [isOpen, setOpen] = useState(false);
  // Isn't reset on closing, unlike isOpen.
  const [wasOpened, setWasOpened] = useState(false);
  const { data: panel, error, refetch } = useLate(panels, wasOpened);
  const button = useRef<HTMLButtonElement>(null);
  const opener = useRef<Element>(null);

  // The setters and the ref keep their identity, so one object can serve for good, and users of
  // the context aren't drawn again whenever the chat opens or closes.
  const controls = useMemo(() => {
    const openChat = () => {
      // Has to be read before the panel opens, because SupportChat moves the focus into its text
      // field.
      opener.current = document.activeElement;
      setWasOpened(true);
      setOpen(true);
    };
    return { openChat };
  }, []);
  const close = () => setOpen(false);
  const returnFocus = () => {
    const place = opener.current;
    // The opener may have left the page meanwhile, and the body is what activeElement gives when
    // nothing had the focus. In both cases the round button gets it.
    const isThere = place instanceof HTMLElement && place.isConnected && place !== document.body;
    (isThere ? place : button.current)?.focus();
  };

  const isWaiting = isOpen && !panel;
  return (
    <LiveChatContext value={controls}>
      {children}
      {!loading && (
        <button
          ref={button}
          type="button"
          aria-label="Open live chat"
          aria-busy={isWaiting}
          onPointerEnter={panels.fetch}
          onFocus={panels.fetch}
          onClick={controls.openChat}
          className={cn(
            "fixed right-4 bottom-[calc(var(--mobile-nav-height)+1rem)] z-30 flex size-14 items-center justify-center rounded-full bg-primary text-primary-foreground shadow-lg shadow-black/25 transition-transform outline-hidden hover:scale-105 focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-offset-2 focus-visible:ring-offset-background md:right-6 md:bottom-6",
            isOpen && !isWaiting && "invisible",
          )}
        >
          {isWaiting ? (
            <Spinner className="border-primary-foreground" />
          ) : (
            <MessageCircle aria-hidden className="size-6" />
          )}
        </button>
      )}
      {isWaiting && Boolean(error) && (
        <ErrorPanel
          title="Couldn't load the chat"
          description="Check your connection and try again."
          className={cn(chatCorner, "max-w-90")}
          onRetry={refetch}
        />
      )}
      {!loading && panel && !user && isOpen && <panel.SignInPanel onClose={close} />}
      {!loading && panel && user && (
        <panel.SupportChat key={user.id} isOpen={isOpen} onClose={close} returnFocus={returnFocus} />
      )}
    </LiveChatContext>
  );
}
