/*
 * Asks an admin to confirm the decision on a report, with room for notes. The status in the review
 * picks the wording; confirming stores the decision, and success then writes the log entry and
 * closes the dialog.
 */
import { CircleCheck, CircleX } from "lucide-react";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { logReview, type Review, reviewProviderReport } from "./provider-reports";

/**
 * Keyed by the two statuses a review can have, so the lookup by status finds its words.
 */
const words = {
  resolved: {
    icon: CircleCheck,
    title: "Mark as Resolved",
    text: "Mark this report as resolved. Add notes about actions taken.",
    placeholder: "Describe actions taken (e.g., warning issued, account suspended)...",
    confirm: "Mark Resolved",
    busy: "Resolving...",
    done: "Report marked as resolved",
  },
  dismissed: {
    icon: CircleX,
    title: "Dismiss Report",
    text: "Dismiss this report as unfounded or invalid.",
    placeholder: "Explain why this report was dismissed...",
    confirm: "Dismiss Report",
    busy: "Dismissing...",
    done: "Report dismissed",
  },
};

export function ReportReview({ review, onClose }: { review: Review; onClose: () => void }) {
  // The placeholder and the success message go to other places. Whatever else is in `words` is
  // spread onto the dialog, so a key added there becomes a prop of it.
  const { placeholder, done, ...said } = words[review.status];
  const { report } = review;
  const { isPending, mutate } = useSingleMutation({
    mutationKey: ["provider_reports", report.id],
    mutationFn: (notes: string) => reviewProviderReport(review, notes),
    // Runs after the decision is stored, so a failed one leaves no entry. `void` drops the result,
    // so closing doesn't wait for the log.
    onSuccess: (_, notes) => void logReview(review, notes),
    meta: { changes: ["provider_reports"], done, failed: "Failed to process report", reason: "below" },
  });
  // `onClose` is tied to success: after a failure the dialog stays open and the admin can try
  // again.
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      {...said}
      tone="plain"
      note={{ label: "Admin Notes", placeholder }}
      isBusy={isPending}
      onConfirm={(notes) => mutate(notes, { onSuccess: onClose })}
    >
      <p className="rounded-md border bg-card p-3 text-xs wrap-anywhere text-muted-foreground">
        Report against: <span className="font-medium text-foreground">{report.provider.name}</span>
        <span className="mt-1 block">{report.reason}</span>
      </p>
    </ConfirmDialog>
  );
}
