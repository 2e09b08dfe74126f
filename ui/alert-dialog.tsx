/*
 * Styles Radix's alert dialog with the app's shared modal classes and its button look. Opening,
 * closing and focus trapping stay with Radix; the parts find each other through its context, so
 * they work only inside the root. The content brings its own portal and backdrop, and the two
 * answers share their look with ordinary buttons.
 */
import { AlertDialog as Primitive } from "radix-ui";
import type { ComponentProps, ElementType } from "react";
import { type ButtonProps, buttonVariants } from "./button";
import { cn } from "./cn";
import { modalBackdrop, modalDescription, modalFooter, modalHeader, modalPanel, modalTitle } from "./modal-style";
import { useReturnFocus } from "./use-return-focus";

export const AlertDialog = Primitive.Root;
export const AlertDialogTrigger = Primitive.Trigger;

/**
 * `useReturnFocus` gets the caller's props and its result is spread after them, so a handler it
 * returns replaces the caller's handler of the same name. `className` is taken out before, or it
 * would overwrite the merged classes.
 */
export function AlertDialogContent({ className, ...props }: ComponentProps<typeof Primitive.Content>) {
  return (
    <Primitive.Portal>
      <Primitive.Overlay className={modalBackdrop} />
      <Primitive.Content className={cn(modalPanel, "max-w-md", className)} {...props} {...useReturnFocus(props)} />
    </Primitive.Portal>
  );
}

export function AlertDialogHeader({ className, ...props }: ComponentProps<"div">) {
  return <div className={cn(modalHeader, className)} {...props} />;
}

export function AlertDialogFooter({ className, ...props }: ComponentProps<"div">) {
  return <div className={cn(modalFooter, className)} {...props} />;
}

export function AlertDialogTitle({ className, ...props }: ComponentProps<typeof Primitive.Title>) {
  return <Primitive.Title className={cn(modalTitle, className)} {...props} />;
}

export function AlertDialogDescription({ className, ...props }: ComponentProps<typeof Primitive.Description>) {
  return <Primitive.Description className={cn(modalDescription, className)} {...props} />;
}

/**
 * Only `variant` comes from the button's props, so both answers keep the button's default size.
 */
type AnswerProps<Part extends ElementType> = ComponentProps<Part> & Pick<ButtonProps, "variant">;

/** Runs the caller's `onClick` and closes the dialog in the same press. */
export const AlertDialogAction = ({ variant, className, ...props }: AnswerProps<typeof Primitive.Action>) => (
  <Primitive.Action className={buttonVariants({ variant, className })} {...props} />
);

/**
 * Without a variant this one is outlined, while the action passes undefined on and gets the filled
 * default.
 */
export const AlertDialogCancel = ({
  variant = "outline",
  className,
  ...props
}: AnswerProps<typeof Primitive.Cancel>) => (
  <Primitive.Cancel className={buttonVariants({ variant, className })} {...props} />
);
