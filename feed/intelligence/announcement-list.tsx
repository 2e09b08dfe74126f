/*
 * Lists up to three announcements as buttons and opens the pressed one in a dialog. The opened row
 * is the only state: it fills the dialog, and null closes it. The dialog's code is imported
 * separately, so the list can show before it arrives.
 */
import { ChevronRight, Megaphone } from "lucide-react";
import { useState } from "react";
import { late, useLate } from "~/core/late";
import { useSettledPage } from "~/core/query/use-settled-page";
import { type Announcement, useMarkAnnouncementRead } from "./announcements";
import { plainText } from "./plain-text";

const dialog = late(() => import("./announcement-dialog").then((file) => file.AnnouncementDialog));

/** The first announcements, each to be opened and thereby read. */
export function AnnouncementList({ announcements }: { announcements: Announcement[] }) {
  const [opened, setOpened] = useState<Announcement | null>(null);
  const { mutate: markRead } = useMarkAnnouncementRead();
  // Asks for the dialog once the page has settled, or at once when something is opened before. The
  // hook must stay left of ||, since on the right it would be skipped in some renders, which React
  // doesn't allow.
  const { data: AnnouncementDialog } = useLate(dialog, useSettledPage() || opened !== null);
  const open = (announcement: Announcement) => {
    setOpened(announcement);
    // Spares a write for what is known as read. A repeated opening before the list is fresh may
    // write again, which the upsert ignores.
    if (!announcement.is_read) markRead(announcement.id);
  };
  // The first three are the right ones only because the rows arrive sorted, pinned before newest.
  // If a row is pressed before the dialog's code is there, the choice is kept and the dialog
  // appears once it has loaded.
  return (
    <section aria-label="Announcements" className="space-y-2">
      {announcements.slice(0, 3).map((announcement) => (
        <button
          key={announcement.id}
          type="button"
          onClick={() => open(announcement)}
          className="flex w-full items-center gap-3 rounded-lg border bg-card p-3 text-left outline-hidden transition-colors hover:border-primary/40 focus-visible:ring-2 focus-visible:ring-ring"
        >
          <span aria-hidden className="flex size-8 shrink-0 items-center justify-center rounded-lg brand-tint">
            <Megaphone className="size-4" />
          </span>
          <span className="min-w-0 flex-1">
            <span className="block truncate text-sm font-semibold text-foreground">{announcement.title}</span>
            <span className="line-clamp-2 text-xs text-muted-foreground">{plainText(announcement.content)}</span>
          </span>
          <ChevronRight className="size-4 shrink-0 text-muted-foreground" aria-hidden />
        </button>
      ))}
      {AnnouncementDialog && (
        <AnnouncementDialog announcement={opened} open={opened !== null} onOpenChange={() => setOpened(null)} />
      )}
    </section>
  );
}
