/*
 * Draws the head of the profile page: picture, name, bio, contact, join date and two follow
 * counts. The counts are the one thing it reads itself, through `followCounts`; the rest comes
 * from the parent, which also fills the slots for the picture and the button.
 */
import { useQuery } from "@tanstack/react-query";
import { Calendar, Mail, Phone } from "lucide-react";
import type { ReactNode } from "react";
import { Card } from "~/ui/card";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { followCounts } from "./own-profile";

interface ProfileCardProps {
  userId: string;
  name: string;
  email: string | undefined;
  /** Shown where the account has no mail address. */
  phone: string | undefined;
  /**
   * Text that is ready to show, such as "March 2025", not a date to format.
   */
  joined: string;
  /** The stored bio; null while it is being edited. */
  bio: string | null | undefined;
  picture: ReactNode;
  action: ReactNode;
}

export function ProfileCard({ userId, name, email, phone, joined, bio, picture, action }: ProfileCardProps) {
  const { data: counts, isError } = useQuery(followCounts(userId));
  // Undefined stands for counts that are still loading, null for counts that can't be read. A
  // single failed read doesn't end up here, as `followCounts` turns it into null itself: {
  // following: 12, followers: null } still shows the 12.
  const unknown = isError ? null : undefined;
  // Tests `email` just as the text beside the icon does, so that the two agree.
  const ContactIcon = email ? Mail : Phone;
  return (
    <Card>
      <div className="flex items-start gap-4 p-4 sm:p-5">
        {picture}
        <div className="min-w-0 flex-1">
          <div className="flex flex-wrap items-start justify-between gap-x-3 gap-y-1">
            <h1 className="text-lg font-semibold wrap-anywhere text-foreground">{name}</h1>
            {action}
          </div>
          {bio && <p className="mt-1 text-sm whitespace-pre-line wrap-anywhere text-foreground">{bio}</p>}
          <div className="mt-1.5 flex flex-wrap gap-x-4 gap-y-1 text-xs text-muted-foreground">
            <span className="flex min-w-0 items-center gap-1.5">
              <ContactIcon aria-hidden className="size-3.5 shrink-0" />
              <span className="truncate">{email || phone}</span>
            </span>
            <span className="flex items-center gap-1.5">
              <Calendar aria-hidden className="size-3.5 shrink-0" />
              Joined {joined}
            </span>
          </div>
        </div>
      </div>
      <FigureRow className="grid-cols-2 px-4 pb-4 sm:px-5 sm:pb-5">
        <FigureTile label="Following" value={counts ? counts.following : unknown} />
        <FigureTile label="Followers" value={counts ? counts.followers : unknown} />
      </FigureRow>
    </Card>
  );
}
