import { type ReactNode, useState } from "react";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { isUnclear, numberIn } from "~/ui/form/typed-number";
import { shortPrice } from "~/ui/format/prices";

interface TypedCountProps {
  label: string;
  value: number;
  /** Turns a typed number into the one that counts. An empty field is 0. */
  countAs?: (typed: number) => number;
  onChange: (value: number) => void;
  after?: string;
  /** Below the field. */
  children?: ReactNode;
}

/** A field that can be emptied while somebody types. Afterwards it shows the number that counts. */
export function TypedCount({ label, value, countAs = (typed) => typed, onChange, after, children }: TypedCountProps) {
  const [text, setText] = useState(() => shortPrice(value));
  return (
    <div className="min-w-0 space-y-1.5">
      <LabelledNumber
        label={label}
        after={after}
        placeholder={shortPrice(countAs(0))}
        value={text}
        onBlur={() => isUnclear(text) || setText(shortPrice(value))}
        onChange={(next) => {
          setText(next);
          if (!isUnclear(next)) onChange(countAs(numberIn(next)));
        }}
      />
      {children}
    </div>
  );
}
