/*
 * A native range input that takes and reports its value as a list of one number.
 */
import type { ComponentProps, CSSProperties } from "react";
import { cn } from "./cn";

type SliderProps = Omit<ComponentProps<"input">, "type" | "value" | "onChange"> & {
  /** A list of one number. */
  value?: number[];
  onValueChange?: (value: number[]) => void;
};

/**
 * A missing or empty list counts as 0. `--reached` is the share of the range below the value: 30
 * between 20 and 60 gives 100 * 10 / 40, so 25%.
 */
export const Slider = ({
  value: [value = 0] = [],
  onValueChange,
  min = 0,
  max = 100,
  step = 1,
  className,
  ...props
}: SliderProps) => (
  <input
    type="range"
    min={min}
    max={max}
    step={step}
    value={value}
    onChange={(event) => onValueChange?.([Number.parseFloat(event.target.value)])}
    className={cn("slider h-6 w-full cursor-pointer pointer-coarse:h-10 rounded-sm", className)}
    style={{ "--reached": `${(100 * (value - Number(min))) / (Number(max) - Number(min))}%` } as CSSProperties}
    {...props}
  />
);
