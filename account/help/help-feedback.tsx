/*
 * Asks for a rating and an optional comment and stores them as one row for the given user. The
 * submit handler refuses a missing rating and otherwise hands both values to the mutation. The
 * mutation empties the form at once, inserts the row, and on failure fills the form again from the
 * values it was given. Rating and comment are therefore state that both the inputs and the
 * mutation's callbacks write.
 */
import { ThumbsUp } from "lucide-react";
import { useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { cn } from "~/ui/cn";
import { longFieldStyle } from "~/ui/field-style";
import { Label } from "~/ui/label";
import { SubmitButton } from "~/ui/submit-button";
import { Textarea } from "~/ui/textarea";
import { HelpSection } from "./help-section";

/** Ratings from 1 to 5, in this order. */
const levels = [
  { emoji: "😠", label: "Very Dissatisfied" },
  { emoji: "😕", label: "Dissatisfied" },
  { emoji: "😐", label: "Neutral" },
  { emoji: "🙂", label: "Satisfied" },
  { emoji: "😊", label: "Very Satisfied" },
];

export function HelpFeedback({ userId }: { userId: string }) {
  // Zero means that nothing is chosen. Being falsy, it fails the check on submit and lets onError
  // restore the rating that was sent.
  const [rating, setRating] = useState(0);
  const [comment, setComment] = useState("");
  const { mutate, isPending } = useSingleMutation({
    mutationKey: ["help-feedback"],
    // Takes the values as an argument instead of reading the state, which onMutate has already
    // cleared by then.
    mutationFn: async (feedback: { rating: number; comment: string }) => {
      // An empty comment is stored as null. Blanks aren't trimmed, so a comment of two spaces is
      // stored as typed.
      const row = { user_id: userId, rating: feedback.rating, comment: feedback.comment || null };
      // Only staff read feedback, so no row is asked back.
      await rowsOf(getBackendClient().from("feedback_submissions").insert(row));
    },
    // Runs before the insert, so the form is already empty while the request is under way.
    onMutate: () => {
      setRating(0);
      setComment("");
    },
    // Puts back what couldn't be sent, unless something new has been entered meanwhile.
    onError: (_, sent) => {
      // The updater sees the rating of this moment. If 4 was sent and 2 has been chosen since, 2
      // stays; if it is still 0, 4 comes back.
      setRating((now) => now || sent.rating);
      // Decided apart from the rating, so a newly typed comment can stand beside the restored
      // rating.
      setComment((now) => now || sent.comment);
    },
    meta: {
      changes: ["feedback_submissions"],
      done: "Thank you for your feedback!",
      failed: "Failed to submit feedback. Please try again.",
      reason: "unsaid",
    },
  });

  return (
    <HelpSection
      id="feedback"
      label="Share feedback"
      icon={ThumbsUp}
      title="Help Us Improve"
      subtitle="Was this information helpful? Let us know how we can do better."
    >
      <form
        className="flex max-w-2xl flex-col gap-4"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and reload the page.
          event.preventDefault();
          if (rating) mutate({ rating, comment });
          else say("error", "Please select a satisfaction level");
        }}
      >
        <fieldset className="min-w-0">
          <legend className="text-xs font-medium text-muted-foreground">How satisfied are you?</legend>
          <div className="mt-2 flex gap-2">
            {levels.map(({ emoji, label }, at) => {
              // The index starts at 0 and the ratings at 1: "Neutral" has index 2 and is stored as
              // 3.
              const isChosen = rating === at + 1;
              return (
                <button
                  key={label}
                  type="button"
                  aria-label={label}
                  title={label}
                  aria-pressed={isChosen}
                  onClick={() => setRating(at + 1)}
                  className={cn(
                    "flex size-11 items-center justify-center rounded-md border text-2xl transition-all",
                    isChosen ? "scale-110 border-primary bg-primary/15" : "opacity-60 hover:opacity-100",
                  )}
                >
                  <span aria-hidden>{emoji}</span>
                </button>
              );
            })}
          </div>
        </fieldset>
        <div className="flex flex-col gap-1.5">
          <Label htmlFor="help-comment">Comments & Suggestions</Label>
          <Textarea
            id="help-comment"
            rows={2}
            value={comment}
            placeholder="Tell us what you liked or what we can improve..."
            className={longFieldStyle}
            onChange={({ target }) => setComment(target.value)}
          />
        </div>
        <SubmitButton
          size="xl"
          variant="outline"
          isBusy={isPending}
          busyLabel="Submitting..."
          className="self-start max-sm:w-full"
        >
          Submit Feedback
        </SubmitButton>
      </form>
    </HelpSection>
  );
}
