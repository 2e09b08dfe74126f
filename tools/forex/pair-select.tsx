import { OptionSelect } from "~/tools/calculator/choices";
import type { Instrument } from "./instruments";

interface PairSelectProps {
  id: string;
  /** The index of the chosen pair in `instruments`. */
  value: number;
  instruments: Instrument[];
  onChange: (place: number) => void;
  /** A text below the field; by default, the pair's rate and the size of its pip. */
  help?: string;
}

/** The pair that is traded. */
export function PairSelect({ id, value, instruments, onChange, help }: PairSelectProps) {
  const groups: Record<string, [string, string][]> = {};
  for (const [place, { group, label }] of instruments.entries()) {
    groups[group] = [...(groups[group] ?? []), [String(place), label]];
  }
  const { rate, pipSize } = instruments[value] as Instrument;
  return (
    <OptionSelect
      id={id}
      label="Currency Pair"
      value={String(value)}
      groups={groups}
      onChange={(place) => onChange(Number(place))}
      help={help ?? `Rate: ${rate} · Pip size: ${pipSize}`}
    />
  );
}
