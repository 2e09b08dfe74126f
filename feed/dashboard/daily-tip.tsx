/*
 * Draws a card with the text of tipOfTheDay, which is asked during rendering, so an open card
 * keeps its tip until it renders again.
 */
import { Lightbulb } from "lucide-react";
import { Card } from "~/ui/card";
import { tipOfTheDay } from "./tip-of-the-day";

export const DailyTip = () => (
  <Card className="flex items-start gap-2.5 p-3">
    <Lightbulb className="mt-0.5 size-4 shrink-0 text-primary" aria-hidden />
    <div>
      <h2 className="text-xs font-semibold text-foreground">Daily Tip</h2>
      <p className="mt-0.5 text-xs text-muted-foreground">{tipOfTheDay()}</p>
    </div>
  </Card>
);
