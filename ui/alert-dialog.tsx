import { AlertDialog as Primitive } from "radix-ui";
import type { ComponentProps } from "react";
import { cn } from "./cn";
import { modalBackdrop, modalDescription, modalFooter, modalHeader, modalPanel } from "./modal-style";
import { useReturnFocus } from "./use-return-focus";

export const AlertDialog = Primitive.Root;
export const AlertDialogTrigger = Primitive.Trigger;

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
  return <Primitive.Title className={cn("text-sm font-bold text-foreground", className)} {...props} />;
}

export function AlertDialogDescription({ className, ...props }: ComponentProps<typeof Primitive.Description>) {
  return <Primitive.Description className={cn(modalDescription, className)} {...props} />;
}

const answer =
  "reach inline-flex h-8 items-center justify-center gap-1.5 rounded-sm px-4 text-xs outline-hidden transition-colors focus-visible:ring-2 focus-visible:ring-primary/50 disabled:pointer-events-none disabled:opacity-50";

/** Runs the caller's `onClick` and closes the dialog in the same press. */
export function AlertDialogAction({ className, ...props }: ComponentProps<typeof Primitive.Action>) {
  return (
    <Primitive.Action
      className={cn(answer, "bg-primary font-bold text-primary-foreground hover:bg-primary/90", className)}
      {...props}
    />
  );
}

export function AlertDialogCancel({ className, ...props }: ComponentProps<typeof Primitive.Cancel>) {
  return (
    <Primitive.Cancel
      className={cn(
        answer,
        "mt-2 border bg-transparent font-semibold text-foreground hover:border-primary/50 hover:bg-muted sm:mt-0",
        className,
      )}
      {...props}
    />
  );
}
