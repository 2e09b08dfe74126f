/*
 * Shows staff the list of announcements and opens the dialogs for writing, deleting and sorting
 * them into categories. One state says which dialog is open and for which announcement, so two of
 * them can't be open together. The header buttons and the cards set it, and `close` clears it. The
 * page reads the list once and uses it both for the cards and for the counts in the header.
 */
import { useQuery } from "@tanstack/react-query";
import { Clock, Eye, Megaphone, Plus, Settings } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { AskedAbout } from "~/admin/asked-about";
import { CardList } from "~/admin/card-list";
import { HeaderButton } from "~/admin/header-button";
import { Badge } from "~/ui/badge";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { EmptyState } from "~/ui/empty-state";
import { grouped } from "~/ui/format/counts";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { AnnouncementCard } from "./announcement-card";
import { AnnouncementCategoriesDialog } from "./announcement-categories-dialog";
import { AnnouncementEditorDialog, type OpenedAnnouncement } from "./announcement-editor-dialog";
import { useDeleteAnnouncement } from "./announcement-writes";
import { type Announcement, announcements, deriveAnnouncementStatus } from "./announcements";

/**
 * `dialog` tells the kinds apart, and code that has checked it may read the rest. A deletion has
 * to name its announcement; an editor without one writes a new announcement.
 */
type Opened =
  | { dialog: "categories" }
  | ({ dialog: "editor" } & OpenedAnnouncement)
  | { dialog: "deletion"; announcement: Announcement };

/** What the platform tells all followers. */
export function AnnouncementsAdminPage() {
  const list = useQuery(announcements);
  // Undefined means that no dialog is open. The editor is mounted only while this state asks for
  // it, so each opening starts with a new form. Its onBack sets the state again after a close,
  // this time with the draft.
  const [opened, open] = useState<Opened>();
  // Belongs to the page and not to the dialog, since the dialog closes before the deletion is
  // done.
  const deletion = useDeleteAnnouncement();
  const close = () => open(undefined);
  // Needed for the counts alone, which are worked out before the list has been read. They are 0
  // until then, and a count of 0 shows no badge.
  const rows = list.data ?? [];
  // A published announcement whose time is still to come counts as live and as scheduled.
  const live = rows.filter(({ is_published }) => is_published).length;
  // An announcement that isn't published but has a time to come counts here and not as live. The
  // clock is read on render, so the count can change without a change to the rows.
  const scheduled = rows.filter((row) => deriveAnnouncementStatus(row) === "scheduled").length;
  return (
    <AdminPage
      title="Announcements"
      subtitle="Create and manage system-wide announcements"
      icon={Megaphone}
      actions={
        <>
          {live > 0 && (
            <Badge variant="success">
              <Eye aria-hidden className="size-3" />
              {grouped(live)} live
            </Badge>
          )}
          {scheduled > 0 && (
            <Badge variant="warning">
              <Clock aria-hidden className="size-3" />
              {grouped(scheduled)} scheduled
            </Badge>
          )}
          <HeaderButton icon={Settings} variant="outline" onClick={() => open({ dialog: "categories" })}>
            Categories
          </HeaderButton>
          <HeaderButton icon={Plus} onClick={() => open({ dialog: "editor" })}>
            New Announcement
          </HeaderButton>
        </>
      }
    >
      <QueryView query={list} loading={<PageSpinner label="Loading announcements" />}>
        {(rows) => (
          <CardList
            name="Announcements"
            rows={rows}
            empty={<EmptyState icon={Megaphone} title="No announcements yet. Create your first one!" />}
          >
            {(row) => (
              <AnnouncementCard
                announcement={row}
                onEdit={(announcement) => open({ dialog: "editor", announcement })}
                onDelete={(announcement) => open({ dialog: "deletion", announcement })}
              />
            )}
          </CardList>
        )}
      </QueryView>
      {opened?.dialog === "categories" && <AnnouncementCategoriesDialog onClose={close} />}
      {opened?.dialog === "editor" && (
        <AnnouncementEditorDialog {...opened} onClose={close} onBack={(left) => open({ dialog: "editor", ...left })} />
      )}
      <ConfirmDialog
        open={opened?.dialog === "deletion"}
        onOpenChange={close}
        title="Delete Announcement"
        text="Are you sure you want to delete this announcement? This action cannot be undone."
        confirm="Delete"
        busy="Deleting..."
        isBusy={false}
        onConfirm={() => {
          // The dialog doesn't wait for the deletion, which is why isBusy is fixed to false. The
          // result is told by the words in the mutation's meta. The check also assures TypeScript
          // that there is an announcement.
          if (opened?.dialog === "deletion") deletion.mutate(opened.announcement.id);
          close();
        }}
      >
        {opened?.dialog === "deletion" && <AskedAbout facts={[opened.announcement.title]} />}
      </ConfirmDialog>
    </AdminPage>
  );
}
