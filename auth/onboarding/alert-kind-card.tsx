/*
 * Lays out one kind of alert as an icon with a label and a sentence, side by side on narrow
 * screens and stacked from the `sm` width on.
 */
import type { LucideIcon } from "lucide-react";
import { Card } from "~/ui/card";

export function AlertKindCard({ icon: Icon, label, body }: { icon: LucideIcon; label: string; body: string }) {
  return (
    <Card className="flex items-center gap-3 p-3 sm:flex-col sm:items-start">
      <Icon aria-hidden className="size-4 shrink-0 text-primary" />
      <div>
        <h2 className="text-xs font-semibold text-foreground">{label}</h2>
        <p className="mt-0.5 text-xs text-muted-foreground">{body}</p>
      </div>
    </Card>
  );
}
