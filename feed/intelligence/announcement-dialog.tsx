import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { dateText } from "~/ui/format/dates";
import type { Announcement } from "./announcements";
import { LateAnnouncementText } from "./late-announcement-text";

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
        <LateAnnouncementText height="h-24">{content}</LateAnnouncementText>
      </DialogContent>
    </Dialog>
  );
}
