import { late, useLate } from "~/core/late";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";

/** What draws Markdown is too heavy to come with a page. */
const announcementText = late(() => import("./announcement-text").then((file) => file.AnnouncementText));

interface LateAnnouncementTextProps {
  /** How much room it keeps until it is there. */
  height: string;
  children: string;
}

/** An announcement's text. Its script comes when one is shown. */
export const LateAnnouncementText = ({ height, children }: LateAnnouncementTextProps) => (
  <QueryView
    query={useLate(announcementText)}
    loading={<Skeleton className={height} />}
    failed={{ title: "Couldn't load the text", description: "Check your connection and try again." }}
  >
    {(AnnouncementText) => <AnnouncementText>{children}</AnnouncementText>}
  </QueryView>
);
