import { SlidersHorizontal } from "lucide-react";
import { type FormEvent, useEffect, useId, useState } from "react";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
} from "~/ui/dialog";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { Slider } from "~/ui/slider";
import { type ProTraderSettings, useProTraderSettings } from "./trader-settings";

export function RiskSettingsDialog() {
  const [isOpen, setOpen] = useState(false);
  return (
    <Dialog open={isOpen} onOpenChange={setOpen}>
      <DialogTrigger asChild>
        <Button variant="outline" size="sm">
          <SlidersHorizontal aria-hidden />
          Risk Settings
        </Button>
      </DialogTrigger>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Risk Settings</DialogTitle>
          <DialogDescription>They stay on this device and size every signal.</DialogDescription>
        </DialogHeader>
        <SettingsForm onClose={() => setOpen(false)} />
      </DialogContent>
    </Dialog>
  );
}

/** Holds a copy that lives as long as the dialog is open. */
function SettingsForm({ onClose }: { onClose: () => void }) {
  const { settings, updateSettings } = useProTraderSettings();
  const [draft, setDraft] = useState(settings);
  // A number field can be empty while something else is typed into it.
  const [accountSize, setAccountSize] = useState(String(settings.accountSize));
  const field = useId();

  // Saved in another tab in the meantime.
  useEffect(() => {
    setDraft(settings);
    setAccountSize(String(settings.accountSize));
  }, [settings]);

  const save = (event: FormEvent) => {
    event.preventDefault();
    updateSettings({ ...draft, accountSize: Number(accountSize) || 0 });
    say("success", "Risk settings updated");
    onClose();
  };
  const percent = (name: keyof ProTraderSettings) => ({
    value: draft[name],
    onChange: (value: number) => setDraft({ ...draft, [name]: value }),
  });
  return (
    <form onSubmit={save} className="space-y-6">
      <div className="space-y-5">
        <div className="space-y-1.5">
          <Label htmlFor={field}>Account Size ($)</Label>
          <Input
            id={field}
            type="number"
            min={0}
            step="any"
            inputMode="decimal"
            value={accountSize}
            onChange={(event) => setAccountSize(event.target.value)}
          />
        </div>
        <PercentSlider
          label="Risk per Trade"
          {...percent("riskPerTrade")}
          min={0.25}
          max={5}
          step={0.25}
          ends={["Conservative 0.25%", "Aggressive 5%"]}
        />
        <PercentSlider label="Max Open Risk" {...percent("maxOpenRisk")} min={1} max={20} step={1} />
        <PercentSlider label="Max Daily Loss" {...percent("maxDailyLoss")} min={1} max={10} step={0.5} />
      </div>
      <DialogFooter>
        <Button type="button" variant="outline" onClick={onClose}>
          Cancel
        </Button>
        <Button type="submit">Save Settings</Button>
      </DialogFooter>
    </form>
  );
}

interface PercentSliderProps {
  label: string;
  value: number;
  onChange: (value: number) => void;
  min: number;
  max: number;
  step: number;
  /** What the two ends mean. */
  ends?: [string, string];
}

function PercentSlider({ label, value, onChange, ends, ...range }: PercentSliderProps) {
  const field = useId();
  return (
    <div className="space-y-1">
      <div className="flex items-baseline justify-between gap-3">
        <Label htmlFor={field}>{label}</Label>
        <span className="figure text-sm font-semibold text-foreground">{value}%</span>
      </div>
      <Slider
        id={field}
        value={[value]}
        onValueChange={([next = value]) => onChange(next)}
        aria-valuetext={`${value}%`}
        {...range}
      />
      {ends && (
        <div className="flex justify-between text-10 text-muted-foreground">
          <span>{ends[0]}</span>
          <span>{ends[1]}</span>
        </div>
      )}
    </div>
  );
}
