/*
 * A button for exports that shows a lock in place of the download icon when locked.
 */
import { Download, Lock } from "lucide-react";
import { useSafeTranslations } from "~/core/translation";
import { Button, type ButtonProps } from "~/ui/button";

/**
 * The lock changes only the icon; what a click does is up to the caller.
 */
export function ExportButton({ isLocked, ...props }: ButtonProps & { isLocked?: boolean }) {
  const t = useSafeTranslations("journal");
  const Icon = isLocked ? Lock : Download;
  return (
    <Button variant="outline" {...props}>
      <Icon aria-hidden />
      {t("export")}
    </Button>
  );
}
