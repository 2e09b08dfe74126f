/*
 * Two icon buttons that differ only in glyph and label. The given props are spread last, so a
 * caller can replace the variant, size or label, and a trigger that draws one through `asChild`
 * can hand its own props down to the inner button.
 */
import { Ellipsis, SmilePlus } from "lucide-react";
import type { ComponentProps } from "react";
import { Button } from "~/ui/button";

type Props = ComponentProps<typeof Button>;

export const ReactionButton = (props: Props) => (
  <Button variant="ghost" size="icon-sm" aria-label="Add reaction" {...props}>
    <SmilePlus aria-hidden />
  </Button>
);

export const MessageMenuButton = (props: Props) => (
  <Button variant="ghost" size="icon-sm" aria-label="More actions" {...props}>
    <Ellipsis aria-hidden />
  </Button>
);
