import { cva, type VariantProps } from "class-variance-authority";
import type { ComponentProps } from "react";
import { cn } from "./cn";

const styles = cva(
  "relative w-full rounded-lg border p-4 text-11 [&>svg]:absolute [&>svg]:top-4 [&>svg]:left-4 [&>svg~*]:pl-7 [&>svg+div]:-translate-y-[3px]",
  {
    variants: {
      variant: {
        default: "bg-muted/50 text-foreground",
        destructive: "border-destructive/30 bg-destructive/5 text-destructive",
        warning: "border-primary/30 bg-primary/5 text-primary",
        success: "border-buy/30 bg-buy/5 text-buy",
        info: "border-accent/30 bg-accent/5 text-accent",
      },
    },
    defaultVariants: { variant: "default" },
  },
);

export function Alert({ variant, className, ...props }: ComponentProps<"div"> & VariantProps<typeof styles>) {
  return <div role="alert" className={cn(styles({ variant }), className)} {...props} />;
}
Alert.displayName = "Alert";

export function AlertTitle({ className, ...props }: ComponentProps<"h5">) {
  return <h5 className={cn("mb-1 text-xs leading-none font-bold tracking-tight", className)} {...props} />;
}
AlertTitle.displayName = "AlertTitle";

export function AlertDescription({ className, ...props }: ComponentProps<"div">) {
  return <div className={cn("text-11 opacity-90 [&_p]:leading-relaxed", className)} {...props} />;
}
AlertDescription.displayName = "AlertDescription";
