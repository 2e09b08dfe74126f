/*
 * Draws the card of an announcement from values that may still be unfinished. An empty title, text
 * or picture gets a substitute, so the card keeps its shape while the form is being filled in. The
 * date is the current one, even if a later day is scheduled, and "Read More" is plain text that
 * opens nothing.
 */
import { ImageIcon } from "lucide-react";
import { LateAnnouncementText } from "~/feed/intelligence/late-announcement-text";
import { Card } from "~/ui/card";
import { currentTime } from "~/ui/clock";
import { dateText } from "~/ui/format/dates";
import { CategoryBadge } from "./category-badge";

interface AnnouncementPreviewProps {
  title: string;
  content: string;
  /** The category's slug. */
  category: string;
  /**
   * The picture's address; an empty text gives the icon instead.
   */
  image: string;
}

/**
 * Long content is cut to two lines by the styles, not in the text. The badge says "Category" only
 * for an empty slug; a slug that no category has is shown as it is.
 */
export const AnnouncementPreview = ({ title, content, category, image }: AnnouncementPreviewProps) => (
  <div className="flex flex-col gap-3">
    <p className="text-center text-10 text-muted-foreground uppercase">
      Preview how your announcement will appear to users
    </p>
    <Card className="flex gap-4 p-3 max-sm:flex-col">
      {image ? (
        <img src={image} alt={title || "Preview"} className="h-28 w-40 shrink-0 rounded-sm object-cover" />
      ) : (
        <div className="flex h-28 w-40 shrink-0 items-center justify-center rounded-sm bg-muted text-muted-foreground">
          <ImageIcon aria-hidden className="size-8" />
        </div>
      )}
      <div className="flex min-w-0 flex-1 flex-col items-start gap-1.5">
        <CategoryBadge slug={category} otherwise="Category" />
        <h3 className="text-sm font-semibold wrap-anywhere text-foreground">{title || "Announcement Title"}</h3>
        <div className="line-clamp-2 w-full">
          <LateAnnouncementText height="h-10">
            {content || "Announcement content will appear here..."}
          </LateAnnouncementText>
        </div>
        <p className="mt-auto flex w-full justify-between gap-3 text-xs text-muted-foreground">
          {dateText(currentTime(), "MMMM d, yyyy")}
          <span className="font-medium text-primary">Read More</span>
        </p>
      </div>
    </Card>
  </div>
);
