/*
 * Draws a topic as an outlined badge in its own colour; a value that `pillars` doesn't know gets
 * no colour and falls back to the raw value as its text.
 */
import { useSafeTranslations } from "~/core/translation";
import { Badge } from "~/ui/badge";
import { pillarLabel, pillarOf } from "./pillars";

export function PillarBadge({ pillar }: { pillar: string }) {
  const t = useSafeTranslations("blog");
  return (
    <Badge variant="outline" className={pillarOf(pillar)?.look}>
      {t(`pillars.${pillar}`, { defaultValue: pillarLabel(pillar) })}
    </Badge>
  );
}
