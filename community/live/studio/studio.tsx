/*
 * Puts together the provider's dashboard, with a stage that shows the live view, the form for
 * going live or an invitation to start, in this order of precedence. useBroadcast holds the
 * broadcast and its mutations, while the component holds the draft and whether the form is open. A
 * successful start closes the form, so that the end of the stream leads back to the invitation. A
 * scheduled stream puts its texts into the same draft and opens the same form.
 */
import { Radio, Video } from "lucide-react";
import { useState } from "react";
import { flushSync } from "react-dom";
import { late } from "~/core/late";
import { LateConfirm } from "~/core/late-confirm";
import { LateMenu } from "~/core/late-menu";
import { useLeaveQuestion } from "~/core/use-leave-question";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { Page } from "~/ui/page";
import { useLostFocus } from "~/ui/use-lost-focus";
import { GoLiveForm } from "./go-live-form";
import { LiveView } from "./live-view";
import { PastBroadcasts } from "./past-broadcasts";
import { ScheduleButton } from "./schedule-button";
import { ScheduledStreams } from "./scheduled-streams";
import { UnendedStreams } from "./unended-streams";
import { type StreamDraft, useBroadcast } from "./use-broadcast";

/**
 * The import() keeps the dialog out of this module's own script. The promise gives the component
 * itself, not the module around it.
 */
const scheduleDialog = late(() =>
  import("./schedule-stream-dialog").then(({ ScheduleStreamDialog }) => ScheduleStreamDialog),
);

/** Where a provider goes live, records, and plans the next streams. */
export function Studio({ providerId }: { providerId: string }) {
  const studio = useBroadcast(providerId);
  const [isFormOpen, setFormOpen] = useState(false);
  // Kept here because closing the form unmounts it. Nothing clears the draft after a start, so the
  // next form opens with the last texts and source.
  const [draft, setDraft] = useState<StreamDraft>({ title: "", description: "", source: "camera" });
  // Also true while the stream is being ended, and after that failed: the broadcast then remains
  // with its media set to null.
  const isLive = studio.broadcast !== null;
  // Depends on the media, not on isLive: once the stream was ended here, there is nothing left to
  // ask about.
  const answer = useLeaveQuestion(Boolean(studio.broadcast?.media));
  // The value is "live", true or false, one for each thing the stage can show, so it changes when
  // the content is swapped.
  const stage = useLostFocus<HTMLDivElement>(isLive ? "live" : isFormOpen);
  const openForm = () => {
    // Without flushSync the form might not be in the page yet, and the query below would find no
    // input to focus.
    flushSync(() => setFormOpen(true));
    // On a phone the button may be far below the form.
    stage.current?.querySelector("input")?.focus();
  };

  return (
    <Page
      title="Creator Dashboard"
      description="Stream your trading sessions to your followers"
      icon={Video}
      actions={
        !isLive && (
          <>
            <LateMenu script={scheduleDialog} button={(props) => <ScheduleButton {...props} aria-haspopup="dialog" />}>
              {(ScheduleStreamDialog) => <ScheduleStreamDialog providerId={providerId} defaultOpen />}
            </LateMenu>
            <Button disabled={isFormOpen} onClick={openForm}>
              <Radio aria-hidden />
              Go Live
            </Button>
          </>
        )
      }
    >
      <UnendedStreams providerId={providerId} currentId={studio.broadcast?.stream.id} />
      <div ref={stage} tabIndex={-1} className="outline-hidden">
        {studio.broadcast ? (
          <LiveView studio={studio} broadcast={studio.broadcast} />
        ) : isFormOpen ? (
          <GoLiveForm
            draft={draft}
            onChange={setDraft}
            isBusy={studio.start.isPending}
            onCancel={() => setFormOpen(false)}
            onSubmit={() => studio.start.mutate(draft, { onSuccess: () => setFormOpen(false) })}
          />
        ) : (
          <EmptyState
            icon={Radio}
            title="Ready to Go Live?"
            text="Start a live trading session and let your followers watch and learn in real-time."
            action={
              <Button variant="outline" size="lg" onClick={openForm}>
                Start Streaming
              </Button>
            }
          />
        )}
      </div>
      <ScheduledStreams
        providerId={providerId}
        onStart={({ title, description }) => {
          // The draft's description is a plain string, so a missing one becomes empty. The source
          // chosen before is kept.
          setDraft({ ...draft, title, description: description ?? "" });
          openForm();
        }}
      />
      <PastBroadcasts providerId={providerId} />
      {answer && (
        <LateConfirm
          title="End your live stream?"
          text="You are on air. Your stream ends when you open another page."
          keep="Stay Live"
          confirm="End Stream"
          busy="Ending..."
          isBusy={false}
          onClose={() => answer(false)}
          onConfirm={() => answer(true)}
        />
      )}
    </Page>
  );
}
