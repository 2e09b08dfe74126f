/*
 * Lets the user pick a rating with native radio inputs laid invisibly over star icons. The parent
 * holds the chosen value, and only the hover preview is kept here.
 */
import { useId, useState } from "react";
import { StarIcon, starValues } from "./stars";

interface StarChoiceProps {
  value: number | null;
  onChange: (rating: number) => void;
}

/** One to five stars, by press or by arrow keys. */
export function StarChoice({ value, onChange, ...field }: StarChoiceProps) {
  // The shared name makes the radios one group, which the arrow keys need, and its uniqueness
  // keeps other groups on the page apart.
  const group = useId();
  const [hovered, setHovered] = useState(0);
  // With 3 chosen and the mouse on the fifth star, five are filled; on leaving, hovered is 0 again
  // and three remain. Touch never sets a preview.
  const filled = hovered || (value ?? 0);
  return (
    <div {...field} role="radiogroup" aria-label="Star rating" className="-ml-1.5 flex w-fit">
      {starValues.map((rating) => (
        <label
          key={rating}
          onPointerEnter={({ pointerType }) => setHovered(pointerType === "mouse" ? rating : 0)}
          onPointerLeave={() => setHovered(0)}
          className="relative flex size-10 cursor-pointer items-center justify-center rounded-sm has-focus-visible:ring-2 has-focus-visible:ring-ring"
        >
          <input
            type="radio"
            name={group}
            aria-label={rating === 1 ? "1 star" : `${rating} stars`}
            checked={value === rating}
            onChange={() => onChange(rating)}
            className="absolute inset-0 cursor-pointer opacity-0"
          />
          <StarIcon isFilled={rating <= filled} className="size-7" />
        </label>
      ))}
    </div>
  );
}
