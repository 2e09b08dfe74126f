import { MessageCircle, X } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { chatCorner } from "./chat-corner";

/** Stands in the chat's place for whoever is signed out. */
export const SignInPanel = ({ onClose }: { onClose: () => void }) => (
  <div role="dialog" aria-label="Sign in to live chat" className={cn(chatCorner, "max-w-90")}>
    <header className="flex items-center justify-between border-b bg-card px-3 py-2.5">
      <p className="text-sm font-semibold text-foreground">Live Chat</p>
      <Button variant="ghost" size="icon" aria-label="Close chat" onClick={onClose}>
        <X aria-hidden />
      </Button>
    </header>
    <div className="flex flex-col items-center px-6 py-8 text-center">
      <MessageCircle aria-hidden className="size-8 text-primary" />
      <p className="mt-3 text-sm font-semibold text-foreground">Sign in to chat with us</p>
      <p className="mt-1 text-xs text-muted-foreground">
        Live chat is available to signed-in users. It only takes a moment.
      </p>
      <Button asChild size="lg" className="mt-5">
        <LocaleLink to="/auth" onClick={onClose}>
          Sign In
        </LocaleLink>
      </Button>
    </div>
  </div>
);
