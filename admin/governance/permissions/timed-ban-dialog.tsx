/*
 * Asks for the reason and the length of a ban and then bans the user. The outer component stays
 * mounted and owns the answer; the inner one exists only while the dialog is open and sends each
 * change up through setAnswer. After a successful ban the answer goes back to `start` and the
 * dialog closes, whereas closing it in another way leaves the answer alone.
 */
import { Ban, Clock } from "lucide-react";
import { useState } from "react";
import { formFieldStyle } from "~/ui/field-style";
import { LabelledControl } from "~/ui/form/labelled-control";
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from "~/ui/select";
import { BanDialog } from "../ban-dialog";
import { type BanDuration, banDurations, banPeriod, endText } from "../bans";
import type { UserWithRoles } from "../user-roles";
import type { OnUserChange } from "./permission-reads";
import { useBan } from "./use-bans";

interface Answer {
  reason: string;
  duration: BanDuration;
}

/**
 * Serves both as the first state and as what a successful ban goes back to.
 */
const start: Answer = { reason: "", duration: "24h" };

interface QuestionProps {
  user: UserWithRoles;
  onChange: OnUserChange;
  onClose: () => void;
}

/** Keeps what was typed while it is closed, until somebody was banned with it. */
export function TimedBanDialog({ isOpen, ...question }: QuestionProps & { isOpen: boolean }) {
  const [answer, setAnswer] = useState(start);
  // Unmounting the question on closing drops its mutation state, so the next opening gets a fresh
  // one, while the answer lives on in this component.
  return isOpen && <BanQuestion {...question} answer={answer} setAnswer={setAnswer} />;
}

interface BanQuestionProps extends QuestionProps {
  answer: Answer;
  setAnswer: (answer: Answer) => void;
}

/**
 * setAnswer replaces the whole answer, so each handler passes the other value along: typing keeps
 * the duration, and choosing a duration keeps the reason. The reason is trimmed only when it is
 * sent, since trimming while typing would swallow the space between two words. The help text is
 * worked out again on each render, so it follows the chosen duration.
 */
function BanQuestion({ user, onChange, onClose, answer: { reason, duration }, setAnswer }: BanQuestionProps) {
  const ban = useBan(onChange);
  // Runs only when the ban succeeded; after a failure the dialog stays open with the answer
  // intact. The reset is needed because the answer outlives this component, and the next ban would
  // otherwise begin with the last reason.
  const finish = () => {
    setAnswer(start);
    onClose();
  };
  return (
    <BanDialog
      title={
        <>
          <Ban aria-hidden className="text-destructive" />
          Ban User
        </>
      }
      text={`Ban ${user.full_name || "this user"} from accessing the platform.`}
      placeholder="Describe why this user is being banned..."
      reason={reason}
      onReason={(typed) => setAnswer({ reason: typed, duration })}
      isBusy={ban.isPending}
      onBan={() => ban.mutate({ user, reason: reason.trim(), duration }, { onSuccess: finish })}
      onClose={onClose}
    >
      <LabelledControl label="Duration" help={endText(banPeriod(duration).expires_at)}>
        {(ties) => (
          <Select value={duration} onValueChange={(chosen) => setAnswer({ reason, duration: chosen as BanDuration })}>
            <SelectTrigger {...ties} className={formFieldStyle}>
              <SelectValue placeholder="Select duration" />
            </SelectTrigger>
            <SelectContent>
              {Object.entries(banDurations).map(([value, { label, lasts }]) => {
                // A duration without a length in `lasts` gets the ban sign instead of the clock.
                const Icon = lasts ? Clock : Ban;
                return (
                  <SelectItem key={value} value={value}>
                    <span className="inline-flex items-center gap-2">
                      <Icon aria-hidden className="size-3.5 text-muted-foreground" />
                      {label}
                    </span>
                  </SelectItem>
                );
              })}
            </SelectContent>
          </Select>
        )}
      </LabelledControl>
    </BanDialog>
  );
}
