/*
 * Shows one testimonial with its author, rating and approval state, and lets staff decide on it.
 * The card itself holds no state: everything comes from the `testimonial` row, and a decision goes
 * through `setTestimonialApproval` to the backend. The mutation names `testimonials` as changed,
 * the same table that the list's query names as shown.
 */
import { DecisionButtons, type Verdict } from "~/admin/decision-buttons";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { isWebAddress } from "~/core/web-address";
import { Stars } from "~/site/testimonials/stars";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { fullDay } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { setTestimonialApproval, type Testimonial } from "./testimonials";

export function TestimonialCard({ testimonial }: { testimonial: Testimonial }) {
  // `author` isn't a column of the table: the query adds it from the member's profile, or
  // "Anonymous". The name that the member chose for the public site is `display_name`, which
  // `ShownAs` handles.
  const { author, rating, content, is_approved, user_type, created_at } = testimonial;
  return (
    <Card
      className={cn(
        "flex flex-col gap-3 p-3 text-xs sm:flex-row sm:gap-4 sm:p-4",
        !is_approved && "border-l-3 border-l-warning",
      )}
    >
      <div className="flex min-w-0 flex-1 gap-3 sm:gap-4">
        <Portrait name={author.slice(0, 1).toUpperCase()} picture={null} />
        <div className="flex min-w-0 flex-1 flex-col gap-2">
          <div className="flex flex-wrap items-center gap-x-3 gap-y-1">
            <Stars rating={rating} />
            <Badge variant={is_approved ? "success" : "warning"}>{is_approved ? "Approved" : "Pending"}</Badge>
          </div>
          <blockquote className="text-sm leading-relaxed wrap-anywhere whitespace-pre-line text-foreground">
            “{content}”
          </blockquote>
          <p className="flex flex-wrap items-center gap-x-2 gap-y-1 text-muted-foreground">
            <span className="min-w-0 font-medium wrap-anywhere text-foreground">{author}</span>
            <Badge variant="muted">{user_type === "provider" ? "Signal Provider" : "Trader"}</Badge>
            {fullDay(created_at)}
          </p>
          <ShownAs testimonial={testimonial} />
        </div>
      </div>
      <ApprovalButtons testimonial={testimonial} />
    </Card>
  );
}

/** The name and picture that the public site shows beside the words, as their author has chosen. */
function ShownAs({ testimonial: { author, display_name: name, photo_url: photo } }: { testimonial: Testimonial }) {
  // A display name equal to the author's would tell staff nothing new, so it counts as none, as do
  // null and an empty one.
  const hasOwnName = name && name !== author;
  if (!hasOwnName && !photo) return null;
  // With both parts this reads "Shown as “name” with this photo", with only a picture "Shown with
  // this photo". A value that `isWebAddress` refuses is mentioned as "a photo" but never becomes a
  // link.
  return (
    <p className="wrap-anywhere text-muted-foreground">
      Shown {hasOwnName && <>as “{name}” </>}
      {photo && (
        <>
          with{" "}
          {isWebAddress(photo) ? (
            <a href={photo} target="_blank" rel="noopener noreferrer" className="reach brand-link">
              this photo
            </a>
          ) : (
            "a photo"
          )}
        </>
      )}
    </p>
  );
}

/** These mutations share a key, so only one decision runs at a time on the whole page. */
function ApprovalButtons({ testimonial }: { testimonial: Testimonial }) {
  const { isPending, mutate } = useSingleMutation({
    mutationKey: ["testimonial-approval"],
    mutationFn: async (verdict: Verdict, { client }) => {
      // The row is passed as this card shows it, because its `updated_at` goes along as the state
      // that the decision is based on. Any verdict but "approved" stores `is_approved` as false,
      // so the badge then reads "Pending".
      await setTestimonialApproval(testimonial, verdict === "approved", client);
      // Stands after the await, so a decision that throws skips this message and leaves the word
      // to `failed`.
      say("success", `Testimonial ${verdict}`);
    },
    meta: { changes: ["testimonials"], failed: "The testimonial couldn't be changed" },
  });
  return <DecisionButtons onDecide={mutate} isBusy={isPending} isApproved={testimonial.is_approved} />;
}
