/*
 * Shows one announcement in full, with its category, date, optional image and text. The parent
 * owns both the choice and the open state, and hears of closing through onOpenChange.
 */
import { useQuery } from "@tanstack/react-query";
import { Badge } from "~/ui/badge";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { dateText } from "~/ui/format/dates";
import { type Announcement, announcementCategories } from "./announcements";
import { LateAnnouncementText } from "./late-announcement-text";

interface AnnouncementDialogProps {
  /**
   * Null while nothing is chosen; the dialog then renders nothing, whatever open says.
   */
  announcement: Announcement | null;
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

export function AnnouncementDialog({ announcement, open, onOpenChange }: AnnouncementDialogProps) {
  // Stands before the early return because React needs the same hooks in every render.
  const { data: categories } = useQuery(announcementCategories);
  if (!announcement) return null;
  const { title, category, content, image_url, created_at } = announcement;
  // Announcements store the category's slug. Until the categories are read, or if none matches,
  // the badge shows that slug without a coloured dot.
  const known = categories?.find(({ slug }) => slug === category);
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-2xl">
        <DialogHeader className="items-start pr-8 text-left">
          <Badge variant="secondary">
            {known && <span aria-hidden className="size-2 rounded-full" style={{ backgroundColor: known.color }} />}
            {known?.name ?? category}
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
