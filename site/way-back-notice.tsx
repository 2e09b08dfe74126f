/*
 * Draws a centred message from the icon, title and text it is given, followed by two ways out. The
 * main link depends on whether there is a visitor: the dashboard if so, the start page if not. The
 * second button runs the function from the way-back hook, so this component holds no navigation
 * logic of its own.
 */
import type { LucideIcon } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useWayBack } from "~/core/locale/use-way-back";
import { useVisitor } from "~/core/session/use-visitor";
import { Button } from "~/ui/button";

interface WayBackNoticeProps {
  icon: LucideIcon;
  title: string;
  text: string;
}

/** Shown on a page that has nothing to show, with links that lead on. It fits into every frame. */
export function WayBackNotice({ icon: Icon, title, text }: WayBackNoticeProps) {
  const back = useWayBack();
  // A missing visitor counts as signed out here, and the link then leads to the start page.
  const visitor = useVisitor();
  return (
    <div className="flex min-h-[60vh] flex-1 flex-col items-center justify-center px-4 py-16 text-center">
      <span className="flex size-14 items-center justify-center rounded-lg brand-tint">
        <Icon aria-hidden className="size-7" />
      </span>
      <h1 className="mt-6 text-2xl font-bold tracking-tight text-balance">{title}</h1>
      <p className="mt-3 max-w-sm text-sm leading-relaxed text-pretty text-muted-foreground">{text}</p>
      <div className="mt-7 flex flex-wrap justify-center gap-2">
        <Button asChild size="xl">
          {visitor ? (
            <LocaleLink to="/dashboard">Go to your dashboard</LocaleLink>
          ) : (
            <LocaleLink to="/">Go to the start page</LocaleLink>
          )}
        </Button>
        <Button size="xl" variant="outline" onClick={back}>
          Go back
        </Button>
      </div>
    </div>
  );
}
