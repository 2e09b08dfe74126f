import { ChevronLeft } from "lucide-react";
import type { Address } from "~/core/locale/addresses";
import { useLocalePathname } from "~/core/locale/navigation";
import { isWithin } from "~/core/locale/routing";
import { useWayBack } from "~/core/locale/use-way-back";
import { Button } from "~/ui/button";

const topLevel = ["/", "/dashboard", "/marketplace", "/leaderboard", "/journal", "/settings", "/download"];
const topLevelSections = ["/auth", "/admin", "/onboarding"];

/** Chats have an arrow of their own, which leads back to where their list was left. */
const chat = /^\/(community\/(dm|groups)|forum)\/[^/]+$/;

/** False on the pages that the navigation leads to: there is nothing above them to go back to. */
export const hasWayBack = (path: string): boolean =>
  !chat.test(path) && !topLevel.includes(path) && !topLevelSections.some((section) => isWithin(path, section));

/** `otherwise` is where it leads from a page that a link has opened in a tab of its own. */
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
