import { late, useLate } from "~/core/late";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { dateText } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import type { Announcement } from "./announcements";

/** What draws Markdown is too heavy to come with the page. */
const announcementText = late(() => import("./announcement-text").then((file) => file.AnnouncementText));

const general = { label: "General", color: "text-muted-foreground" };

const categories = new Map([
  ["new-features", { label: "New Features", color: "text-buy" }],
  ["maintenance", { label: "Maintenance", color: "text-primary" }],
  ["policy-updates", { label: "Policy Updates", color: "text-primary" }],
  ["promotions", { label: "Promotions", color: "text-buy" }],
  ["general", general],
]);

interface AnnouncementDialogProps {
  announcement: Announcement | null;
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

export function AnnouncementDialog({ announcement, open, onOpenChange }: AnnouncementDialogProps) {
  const text = useLate(announcementText, open);
  if (!announcement) return null;
  const { title, category, content, image_url, created_at } = announcement;
  const { label, color } = categories.get(category) ?? { ...general, label: category };
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-2xl">
        <DialogHeader className="items-start pr-8 text-left">
          <Badge variant="secondary" className={cn(color)}>
            {label}
          </Badge>
          <DialogTitle className="text-base leading-snug">{title}</DialogTitle>
          <DialogDescription>{dateText(created_at, "MMMM d, yyyy")}</DialogDescription>
        </DialogHeader>
        {image_url && <img src={image_url} alt={title} className="h-56 w-full rounded-sm bg-muted object-contain" />}
        <QueryView
          query={text}
          loading={<Skeleton className="h-24" />}
          failed={{ title: "Couldn't load the text", description: "Check your connection and try again." }}
        >
          {(AnnouncementText) => <AnnouncementText>{content}</AnnouncementText>}
        </QueryView>
      </DialogContent>
    </Dialog>
  );
}
