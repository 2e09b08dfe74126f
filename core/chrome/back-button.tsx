import { ChevronLeft } from "lucide-react";
import type { Address } from "~/core/locale/addresses";
import { useLocalePathname } from "~/core/locale/navigation";
import { isWithin } from "~/core/locale/routing";
import { useWayBack } from "~/core/locale/use-way-back";
import { Button } from "~/ui/button";

const topLevel = ["/", "/dashboard", "/marketplace", "/leaderboard", "/journal", "/settings", "/download"];
const topLevelSections = ["/auth", "/admin", "/onboarding"];

/** Chats show an arrow of their own, which leads back to the place in their list from which they were opened. */
const chat = /^\/(community\/(dm|groups)|forum)\/[^/]+$/;

/** False on the pages that the navigation leads to: there is nothing above them to go back to. */
export const hasWayBack = (path: string): boolean =>
  !chat.test(path) && !topLevel.includes(path) && !topLevelSections.some((section) => isWithin(path, section));

/** `otherwise` is where the button leads when the tab has no page before this one. */
export function BackButton({ otherwise }: { otherwise: Address }) {
  const path = useLocalePathname();
  const back = useWayBack(otherwise);
  if (!hasWayBack(path)) return null;
  return (
    <Button
      variant="ghost"
      aria-label="Go back"
      onClick={back}
      className="-ml-2 size-10 shrink-0 p-0 md:hidden [&_svg]:size-5"
    >
      <ChevronLeft aria-hidden />
    </Button>
  );
}
