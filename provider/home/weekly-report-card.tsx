/*
 * Shows the latest weekly report, lets the provider edit its commentary, preview the mail and send
 * it. WeeklyReportCard reads the draft, and Report holds the text being typed and passes it down
 * to the editor, the preview and the two writes. Once the status is "sent", the editor, the
 * preview and the buttons give way to the date of sending.
 */
import { useQuery } from "@tanstack/react-query";
import { CircleCheck, Clock, Eye, EyeOff, Mail, Send, TriangleAlert, Trophy } from "lucide-react";
import { useState } from "react";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { dateText } from "~/ui/format/dates";
import { SubmitButton } from "~/ui/submit-button";
import { reportTrades, reportWeek, useReportWrites, type WeeklyEmailDraft, weeklyReport } from "./weekly-report";
import { WeeklyReportCommentary } from "./weekly-report-commentary";
import { WeeklyReportFigures } from "./weekly-report-figures";
import { WeeklyReportPreview } from "./weekly-report-preview";

/** The current weekly report, until it is sent and after. Draws nothing without one. */
export function WeeklyReportCard({ providerId }: { providerId: string }) {
  // The draft is missing while it loads, after a failed first read and when there is none, and in
  // each case nothing is drawn. The key below ties Report to one draft, so typed text and an open
  // preview don't carry over to the next report.
  const { data: draft } = useQuery(weeklyReport(providerId));
  return draft ? <Report key={draft.id} draft={draft} /> : null;
}

function Report({ draft }: { draft: WeeklyEmailDraft }) {
  // Null means that the editor is closed, while an empty string means that it is open and was
  // emptied. The two have to stay apart: the commentary below falls back to the stored text only
  // on null, so a provider who clears the field previews and sends a report without commentary.
  const [typed, setTyped] = useState<string | null>(null);
  const [isPreviewed, setPreviewed] = useState(false);
  // Both writes take the text as an argument, and closeEditor gets the same text. If "Good week"
  // is being saved and the field has since become "Good week!", the two differ and the editor
  // stays open.
  const { save, send } = useReportWrites(draft);
  // A report can become sent while the editor is open. The editor then gets null instead of the
  // typed text, which closes it without waiting for the provider.
  const isSent = draft.status === "sent";
  const stored = draft.provider_commentary ?? "";
  // What the preview shows and what the send button submits: the text in the open editor, saved or
  // not, otherwise the stored one. Sending therefore needs no save first.
  const commentary = typed ?? stored;
  // Closes the editor once its text was saved, unless more was typed in the meantime.
  const closeEditor = (text: string) => ({ onSuccess: () => setTyped((now) => (now === text ? null : now)) });
  const Eyes = isPreviewed ? EyeOff : Eye;
  return (
    <Card className="flex flex-col gap-4 p-4">
      <div>
        <div className="flex items-center gap-2">
          <Mail aria-hidden className="size-4 text-primary" />
          <h2 className="text-sm font-semibold text-foreground">Weekly Report</h2>
          <StatusBadge status={draft.status} />
        </div>
        <p className="mt-1 text-xs text-muted-foreground">{reportWeek(draft)}</p>
      </div>
      <WeeklyReportFigures draft={draft} />
      <Trades draft={draft} />
      <WeeklyReportCommentary
        stored={stored}
        typed={isSent ? null : typed}
        onType={setTyped}
        onSave={(text) => save.mutate(text, closeEditor(text))}
        isSaving={save.isPending}
        isSent={isSent}
      />
      {isSent ? (
        draft.sent_at && (
          <p className="flex items-center gap-1.5 text-xs text-muted-foreground">
            <CircleCheck aria-hidden className="size-3.5 text-buy" />
            Sent on {dateText(draft.sent_at, "MMM d, yyyy h:mm a")}
          </p>
        )
      ) : (
        <>
          <div className="flex flex-wrap items-center gap-2 border-t pt-4">
            {draft.auto_send_at && (
              <p className="mr-auto flex items-center gap-1.5 text-xs text-muted-foreground">
                <Clock aria-hidden className="size-3.5 shrink-0" />
                Auto-sends {dateText(draft.auto_send_at, "MMM d, h:mm a")} if not manually sent
              </p>
            )}
            <Button variant="ghost" aria-expanded={isPreviewed} onClick={() => setPreviewed(!isPreviewed)}>
              <Eyes aria-hidden />
              {isPreviewed ? "Hide Preview" : "Preview Email"}
            </Button>
            <SubmitButton
              type="button"
              variant="outline"
              icon={Send}
              isBusy={send.isPending}
              busyLabel="Sending..."
              onClick={() => send.mutate(commentary, closeEditor(commentary))}
            >
              Approve & Send
            </SubmitButton>
          </div>
          {isPreviewed && <WeeklyReportPreview draft={draft} commentary={commentary} />}
        </>
      )}
    </Card>
  );
}

/**
 * Any status other than "sent" and "approved" reads as "Pending Review", so a new status would
 * show up under that label until it gets its own.
 */
function StatusBadge({ status }: { status: string }) {
  if (status === "sent") return <Badge variant="premium">Sent</Badge>;
  return <Badge variant="secondary">{status === "approved" ? "Approved" : "Pending Review"}</Badge>;
}

/**
 * Lists the best and the worst trade as reportTrades words them, and leaves out the one that has
 * no text. With "GOLD +2.50%" as the best and null as the worst, one entry remains.
 */
function Trades({ draft }: { draft: WeeklyEmailDraft }) {
  const { best, worst } = reportTrades(draft);
  const trades = [
    { name: "Best Trade", icon: Trophy, ink: "text-buy", text: best },
    { name: "Worst Trade", icon: TriangleAlert, ink: "text-sell", text: worst },
  ].filter(({ text }) => text);
  // Without this, a report that names no trades would leave an empty list, and a gap, in the card.
  if (trades.length === 0) return null;
  return (
    <dl className="grid gap-2 sm:grid-cols-2">
      {trades.map(({ name, icon: Icon, ink, text }) => (
        <div key={name} className="flex items-center gap-3 rounded-sm border px-3 py-2 text-xs">
          <dt className="flex items-center gap-3 text-muted-foreground">
            <Icon aria-hidden className={cn("size-4 shrink-0", ink)} />
            {name}
          </dt>
          <dd className="figure ml-auto font-semibold text-foreground">{text}</dd>
        </div>
      ))}
    </dl>
  );
}
