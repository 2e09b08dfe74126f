/*
 * Collects the title, description and video source of a stream before it starts. The form holds no
 * state of its own: each edit goes up through `onChange` as a new draft and comes back down as
 * `draft`. Submitting only signals the caller, which already has the draft and reports through
 * `isBusy` while it is starting the stream.
 */
import { Camera, MonitorUp, Radio } from "lucide-react";
import { useId } from "react";
import { Alert, AlertDescription } from "~/ui/alert";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { ChoiceChip } from "~/ui/choice-chip";
import { formFieldStyle, longFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { SubmitButton } from "~/ui/submit-button";
import { Textarea } from "~/ui/textarea";
import { canShareScreen } from "./capture-media";
import type { StreamDraft } from "./use-broadcast";

/**
 * `as const` keeps each value a literal such as "camera" instead of a plain string, so that a
 * chosen value still fits the narrower type of a source.
 */
const sources = [
  { value: "camera", name: "Camera", icon: Camera },
  { value: "screen", name: "Screen Share", icon: MonitorUp },
] as const;

interface GoLiveFormProps {
  draft: StreamDraft;
  /**
   * Gets the whole draft, not just the changed field. Typing "A" into an empty title with the
   * camera chosen passes on title "A", the same description and source "camera". Leaving out the
   * spread would lose the other fields.
   */
  onChange: (draft: StreamDraft) => void;
  isBusy: boolean;
  onCancel: () => void;
  onSubmit: () => void;
}

/** The caller keeps what is typed, so that it is still there when the form is opened again. */
export function GoLiveForm({ draft, onChange, isBusy, onCancel, onSubmit }: GoLiveFormProps) {
  // One generated prefix ties each label to its field and stays unique if the page holds another
  // form with fields of the same names.
  const id = useId();
  // `noValidate` turns off the browser's own check of `required`, so the disabled submit button is
  // what holds back an empty title. The screen choice is disabled where the browser can't capture
  // one, since asking for it there would fail.
  return (
    <Card className="p-4">
      <form
        noValidate
        className="flex flex-col gap-4"
        onSubmit={(event) => {
          // Otherwise the browser would send the form itself and load a new page, and the draft
          // held in memory would be gone.
          event.preventDefault();
          onSubmit();
        }}
      >
        <h2 className="text-sm font-semibold">Start Live Stream</h2>
        <div className="flex flex-col gap-1.5">
          <Label htmlFor={`${id}title`}>Stream Title *</Label>
          <Input
            id={`${id}title`}
            required
            value={draft.title}
            placeholder="e.g., Live Trading Session - EURUSD Analysis"
            autoComplete="off"
            onChange={(event) => onChange({ ...draft, title: event.target.value })}
            className={formFieldStyle}
          />
        </div>
        <div className="flex flex-col gap-1.5">
          <Label htmlFor={`${id}description`}>Description</Label>
          <Textarea
            id={`${id}description`}
            rows={3}
            value={draft.description}
            placeholder="What will you be covering in this session?"
            onChange={(event) => onChange({ ...draft, description: event.target.value })}
            className={longFieldStyle}
          />
        </div>
        <fieldset>
          <legend className="mb-1.5 text-xs leading-none font-medium text-muted-foreground">Video Source</legend>
          <div className="grid grid-cols-2 gap-2 sm:max-w-80">
            {sources.map(({ value, name, icon: Icon }) => (
              <ChoiceChip
                key={value}
                isChosen={value === draft.source}
                icon={Icon}
                disabled={value === "screen" && !canShareScreen()}
                onClick={() => onChange({ ...draft, source: value })}
                className="h-9"
              >
                {name}
              </ChoiceChip>
            ))}
          </div>
        </fieldset>
        <Alert role="note" variant="warning">
          <AlertDescription>
            Viewers can't see or hear you live yet, or write to you: they read your title. Press Record once you are
            live, and they can watch the recording afterwards.
          </AlertDescription>
        </Alert>
        <div className="flex flex-col-reverse gap-2 sm:flex-row sm:justify-end">
          {/* Can't be cancelled while the stream is starting: the provider would be put on air all the same. */}
          <Button type="button" variant="outline" size="lg" disabled={isBusy} onClick={onCancel}>
            Cancel
          </Button>
          <SubmitButton icon={Radio} size="lg" isBusy={isBusy} disabled={!draft.title}>
            Go Live
          </SubmitButton>
        </div>
      </form>
    </Card>
  );
}
