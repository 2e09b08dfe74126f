import { Camera, MonitorUp, Radio } from "lucide-react";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { SubmitButton } from "~/ui/submit-button";
import { canShareScreen } from "./capture-media";
import { StreamTextFields } from "./stream-text-fields";
import type { StreamDraft } from "./use-broadcast";

const sources = [
  { value: "camera", name: "Camera", icon: Camera },
  { value: "screen", name: "Screen Share", icon: MonitorUp },
] as const;

const examples = {
  title: "e.g., Live Trading Session - EURUSD Analysis",
  description: "What will you be covering in this session?",
};

interface GoLiveFormProps {
  draft: StreamDraft;
  onChange: (draft: StreamDraft) => void;
  isBusy: boolean;
  onCancel: () => void;
  onSubmit: () => void;
}

export function GoLiveForm({ draft, onChange, isBusy, onCancel, onSubmit }: GoLiveFormProps) {
  return (
    <Card className="p-4">
      <form
        noValidate
        className="flex flex-col gap-4"
        onSubmit={(event) => {
          event.preventDefault();
          onSubmit();
        }}
      >
        <h2 className="text-sm font-semibold">Start Live Stream</h2>
        <StreamTextFields texts={draft} examples={examples} onChange={onChange} />
        <fieldset>
          <legend className="mb-1.5 text-xs leading-none font-medium text-muted-foreground">Video Source</legend>
          <div className="grid grid-cols-2 gap-2 sm:max-w-80">
            {sources.map(({ value, name, icon: Icon }) => (
              <Button
                key={value}
                type="button"
                size="lg"
                variant="outline"
                aria-pressed={value === draft.source}
                disabled={value === "screen" && !canShareScreen()}
                onClick={() => onChange({ ...draft, source: value })}
                className="aria-pressed:border-primary aria-pressed:brand-tint"
              >
                <Icon aria-hidden />
                {name}
              </Button>
            ))}
          </div>
        </fieldset>
        <div className="flex flex-col-reverse gap-2 sm:flex-row sm:justify-end">
          {/* Whoever has cancelled must not be put on air by an answer that comes later. */}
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
