import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

interface PublicNoticeProps {
  icon: LucideIcon;
  iconClass?: string;
  title: string;
  text?: string;
  /** A button or link that leads on from here. */
  children: ReactNode;
}

/** Stands for a public page whose record is missing or couldn't be read. */
export const PublicNotice = ({ icon: Icon, iconClass, title, text, children }: PublicNoticeProps) => (
  <main className="flex min-h-dvh flex-col items-center justify-center gap-2 p-6 pb-(--mobile-nav-height) text-center">
    <Icon aria-hidden className={cn("size-10 text-muted-foreground", iconClass)} />
    <h1 className="mt-1 text-lg font-semibold text-foreground">{title}</h1>
    {text && <p className="text-sm text-muted-foreground">{text}</p>}
    <div className="mt-3">{children}</div>
  </main>
);
