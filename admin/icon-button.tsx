import type { LucideIcon } from "lucide-react";
import type { ComponentProps } from "react";
import { SubmitButton } from "~/ui/submit-button";

interface IconButtonProps extends Omit<ComponentProps<typeof SubmitButton>, "type" | "variant" | "size" | "children"> {
  icon: LucideIcon;
  /** What it does, for whoever points at it. */
  title: string;
  /** The same with what it does it to. */
  "aria-label": string;
}

/** One of several small buttons that change a row. */
export const IconButton = (button: IconButtonProps) => (
  <SubmitButton isBusy={false} {...button} type="button" variant="ghost" size="icon" />
);
