/*
 * Draws one announcement as a card with its picture, badges, excerpt and four buttons. Pinning and
 * publishing are written from the card through hooks tied to its id, while editing and deleting
 * are passed to the parent with the whole announcement. The card keeps no copy of the
 * announcement, so its badges and buttons follow the one passed in.
 */
import { Clock, Eye, EyeOff, ImageIcon, Pencil, Pin, PinOff, Trash2 } from "lucide-react";
import { IconButton } from "~/admin/icon-button";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { fullDay } from "~/ui/format/dates";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { usePinAnnouncement, usePublishAnnouncement } from "./announcement-writes";
import { type Announcement, type AnnouncementStatus, deriveAnnouncementStatus, excerptOf } from "./announcements";
import { CategoryBadge } from "./category-badge";

/**
 * Label, badge variant and, for "scheduled" alone, an icon. The keys are the statuses that
 * `deriveAnnouncementStatus` gives.
 */
const looks: StatusLooks = {
  scheduled: ["Scheduled", "warning", Clock],
  published: ["Published", "success"],
  draft: ["Draft", "outline"],
};

/**
 * A full record over the status type, so a status added there won't compile until it has a border
 * here. The class names are written out whole because Tailwind finds them by scanning the source.
 */
const borders: Record<AnnouncementStatus, string> = {
  scheduled: "border-l-warning",
  published: "border-l-buy",
  draft: "border-l-muted-foreground",
};

interface AnnouncementCardProps {
  announcement: Announcement;
  /**
   * Both callbacks get the announcement itself, not just its id, so the parent needn't look it up.
   */
  onEdit: (announcement: Announcement) => void;
  onDelete: (announcement: Announcement) => void;
}

export function AnnouncementCard({ announcement, onEdit, onDelete }: AnnouncementCardProps) {
  const { id, title, content, category, image_url, is_pinned, is_published, created_at } = announcement;
  // Worked out from the whole announcement, since `is_published` alone has two values and the
  // badge has three. The publish button below still goes by `is_published`.
  const status = deriveAnnouncementStatus(announcement);
  // Called once per card, so each card has its own mutations and their state isn't shared with the
  // others.
  const publish = usePublishAnnouncement(id);
  const pin = usePinAnnouncement(id);
  // The two toggles show what a press will do, not how things stand: a pinned announcement gets
  // the `PinOff` icon, the title "Unpin" and sends false. Both send the wanted value and not a
  // bare "toggle". The labels include the announcement's title, because otherwise a screen reader
  // would read the same four names on every card.
  return (
    <Card className={cn("flex flex-wrap gap-3 border-l-3 p-3 sm:flex-nowrap sm:gap-4", borders[status])}>
      {image_url ? (
        <img src={image_url} alt={title} className="size-24 shrink-0 rounded-sm object-cover max-sm:size-16" />
      ) : (
        <div className="flex size-24 shrink-0 items-center justify-center rounded-sm bg-muted text-muted-foreground max-sm:size-16">
          <ImageIcon aria-hidden className="size-6" />
        </div>
      )}
      <div className="flex min-w-0 flex-1 flex-col gap-1.5">
        <div className="flex flex-wrap gap-1.5">
          {is_pinned && (
            <Badge className="border border-sell/20 bg-sell/12 text-sell">
              <Pin aria-hidden className="size-3" />
              Pinned
            </Badge>
          )}
          <CategoryBadge slug={category} />
          <StatusBadge status={status} looks={looks} />
        </div>
        <h2 className="text-sm font-semibold wrap-anywhere text-foreground">{title}</h2>
        <p className="line-clamp-2 text-xs leading-relaxed wrap-anywhere text-muted-foreground">{excerptOf(content)}</p>
        <p className="text-xs text-muted-foreground tabular-nums">{fullDay(created_at)}</p>
      </div>
      <div className="flex shrink-0 items-start gap-1 max-sm:w-full max-sm:justify-end pointer-coarse:gap-2">
        <IconButton
          icon={is_pinned ? PinOff : Pin}
          title={is_pinned ? "Unpin" : "Pin"}
          aria-label={`${is_pinned ? "Unpin" : "Pin"} announcement: ${title}`}
          onClick={() => pin.mutate(!is_pinned)}
        />
        <IconButton
          icon={is_published ? EyeOff : Eye}
          title={is_published ? "Unpublish" : "Publish"}
          aria-label={`${is_published ? "Unpublish" : "Publish"} announcement: ${title}`}
          onClick={() => publish.mutate(!is_published)}
        />
        <IconButton
          icon={Pencil}
          title="Edit"
          aria-label={`Edit announcement: ${title}`}
          onClick={() => onEdit(announcement)}
        />
        <IconButton
          icon={Trash2}
          title="Delete"
          aria-label={`Delete announcement: ${title}`}
          className="text-sell"
          onClick={() => onDelete(announcement)}
        />
      </div>
    </Card>
  );
}
