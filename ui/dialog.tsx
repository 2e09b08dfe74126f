import { X } from "lucide-react";
import { Dialog as Primitive } from "radix-ui";
import { type ComponentProps, useRef } from "react";
import { cn } from "./cn";
import { modalBackdrop, modalDescription, modalFooter, modalHeader, modalPanel, modalTitle } from "./modal-style";
import { useReturnFocus } from "./use-return-focus";

export const Dialog = Primitive.Root;
export const DialogTrigger = Primitive.Trigger;

type DialogContentProps = ComponentProps<typeof Primitive.Content> & { closeLabel?: string };

export function DialogContent({ closeLabel = "Close", className, children, ...props }: DialogContentProps) {
  const backdrop = useRef<HTMLDivElement>(null);
  return (
    <Primitive.Portal>
      <Primitive.Overlay ref={backdrop} className={modalBackdrop} />
      <Primitive.Content
        className={cn(modalPanel, "max-w-lg", className)}
        {...props}
        {...useReturnFocus(props)}
        onPointerDownOutside={(event) => {
          props.onPointerDownOutside?.(event);
          // Only a press on the backdrop closes the dialog. While it fades out it still hears of presses, and the one
          // that opens it again would close it at once.
          if (event.detail.originalEvent.target !== backdrop.current) event.preventDefault();
        }}
      >
        {children}
        {/* Must stay the panel's last button: callers that forbid closing hide that one. */}
        <Primitive.Close
          title={closeLabel}
          className="reach absolute top-3 right-3 rounded-sm p-1.5 text-muted-foreground opacity-70 outline-hidden transition-all hover:bg-muted hover:text-foreground hover:opacity-100 focus:ring-1 focus:ring-primary/50 disabled:pointer-events-none"
        >
          <X className="size-4" aria-hidden />
          <span className="sr-only">{closeLabel}</span>
        </Primitive.Close>
      </Primitive.Content>
    </Primitive.Portal>
  );
}

/**
 * For `onOpenAutoFocus` of a dialog that is read first: the focus goes to the dialog itself. In its first field it
 * would open a phone's keyboard.
 */
export function focusPanel(event: Event) {
  event.preventDefault();
  (event.currentTarget as HTMLElement).focus();
}

export function DialogHeader({ className, ...props }: ComponentProps<"div">) {
  return <div className={cn(modalHeader, className)} {...props} />;
}

interface DialogFooterProps extends ComponentProps<"div"> {
  /** Whether the footer stays in view while a long form is scrolled. */
  stays?: boolean;
}

export function DialogFooter({ stays, className, ...props }: DialogFooterProps) {
  return (
    <div
      data-stays={stays}
      className={cn(
        modalFooter,
        stays && "sticky -bottom-5 z-10 -mx-5 -mb-5 border-t bg-background px-5 py-3",
        className,
      )}
      {...props}
    />
  );
}

export function DialogTitle({ className, ...props }: ComponentProps<typeof Primitive.Title>) {
  return (
    <Primitive.Title className={cn(modalTitle, "leading-tight tracking-tight wrap-anywhere", className)} {...props} />
  );
}

export function DialogDescription({ className, ...props }: ComponentProps<typeof Primitive.Description>) {
  return <Primitive.Description className={cn(modalDescription, className)} {...props} />;
}
