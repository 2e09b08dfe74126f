/*
 * Draws the publish form's premium switch as a row whose icon, tint, title and description follow
 * the form's current value, so the row itself says who will see the signal. It holds no state: the
 * switch hands its change to the form through onChange, and the row renders again from the value
 * that comes back.
 */
import { Globe, Lock } from "lucide-react";
import { cn } from "~/ui/cn";
import { FormControl, FormDescription, FormItem, FormLabel } from "~/ui/form/form-kit";
import { Switch } from "~/ui/switch";
import { FormField } from "./signal-form";

export function PremiumField() {
  return (
    <FormField
      name="is_premium"
      render={({ field: { value: isPremium = false, onChange, ref } }) => {
        // An undefined value has already become false in the destructuring above, so the switch
        // always gets a definite checked state, and a form without the value shows as free.
        const Icon = isPremium ? Lock : Globe;
        return (
          <FormItem
            className={cn(
              "flex-row items-center gap-3 rounded-md border p-3 transition-colors",
              isPremium && "border-primary/40 bg-primary/8",
            )}
          >
            <Icon aria-hidden className={cn("size-4 shrink-0 text-muted-foreground", isPremium && "text-primary")} />
            <div className="min-w-0 flex-1">
              <FormLabel className="text-xs text-foreground">{isPremium ? "Premium Signal" : "Free Signal"}</FormLabel>
              <FormDescription className="mt-1">
                {isPremium ? "Visible to paid subscribers only" : "Visible to everyone"}
              </FormDescription>
            </div>
            <FormControl>
              <Switch ref={ref} checked={isPremium} onCheckedChange={onChange} />
            </FormControl>
          </FormItem>
        );
      }}
    />
  );
}
